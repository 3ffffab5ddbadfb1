// Substats that install passives.
#include <memory>

#include "game/units/substats/substats_helper.h"
#include "game/vehicle/actions/heal_action.h"
#include "game/vehicle/actions/tank_events.h"
#include "game/vehicle/tank_animation.h"

namespace ZD {

namespace {

using Record = Helper::SubStats;
using SubstatsHelper::Number;
using SubstatsHelper::Share;

// The cast to a reference throws std::bad_cast when the target's vehicle is no BaseTank, so an
// installer never goes on with a wrong kind of vehicle.
BaseTank& TankOf(const SubstatTarget& target) { return dynamic_cast<BaseTank&>(target.vehicle); }

// --- More of a number for a while

// Which members of the record say how much. Both may be missing there.
struct Amount {
  // Has no default, so a row must name it; the two keys below fall back to the usual names when a
  // row leaves them out.
  EStatsTank stat;
  const char* count = "Value";
  const char* percent = "Percent";
};

// Turns one entry of a row into a bonus by looking up its two keys in the record. A key that the
// record lacks leaves that part of the bonus as StatBonus has it. For {Attack} the member "Value"
// becomes the count and "Percent" the percent; {CritRate, "CritRate"} takes its count from
// "CritRate" instead.
StatBonus BonusOf(const Record& record, const Amount& amount) {
  // The count of these three stats is a plain number. For the others in the tables, such as
  // CritRate or Evasion, the count is itself a share and must be read as one; a new stat has to be
  // put on the right side here.
  const bool isPlain = amount.stat == EStatsTank::Attack || amount.stat == EStatsTank::DamageReduce ||
                       amount.stat == EStatsTank::AttackSpeed;
  StatBonus bonus{amount.stat};
  if (record.Has(amount.count)) bonus.count = isPlain ? Number(record, amount.count) : Share(record, amount.count);
  if (record.Has(amount.percent)) bonus.percent = Share(record, amount.percent);
  return bonus;
}

// What the three tables have in common: the type to match against the record, and one entry for
// each stat that the passive raises. The types are views of string literals, which live as long as
// the program.
struct Row {
  std::string_view type;
  std::vector<Amount> amounts;
};

// Short names that keep the tables readable.
constexpr auto Attack = EStatsTank::Attack, AttackSpeed = EStatsTank::AttackSpeed, CritDamage = EStatsTank::CritDamage,
               CritRate = EStatsTank::CritRate, DamageReduce = EStatsTank::DamageReduce, Evasion = EStatsTank::Evasion;

// In a table entry the inner braces fill the Row part and the value after them the trigger; the
// other two row types work the same way.
struct TimedRow : Row {
  ETankEvent trigger;
};
// Bonuses that last for a time after an event. A row with two entries gives both stats together
// under a single roll of luck and a single timer, since all its bonuses go into one action.
const TimedRow TIMED[] = {
    {{"INCREASE_ATK_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY", {{Attack}}}, ETankEvent::KillEnemy},
    {{"INCREASE_ATK_FOLLOW_TIME_CONDITIONAL_ATTACK_ENEMY", {{Attack}}}, ETankEvent::AttackEnemy},
    {{"INCREASE_ATK_EVASION_FOLLOWTIME_CONDITIONAL_KILL_ENEMY",
      {{Attack, "", "PercentAtk"}, {Evasion, "PercentEvasion"}}},
     ETankEvent::KillEnemy},
    {{"INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_ATTACK_ENEMY", {{AttackSpeed, ""}}}, ETankEvent::AttackEnemy},
    {{"INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY", {{AttackSpeed, ""}}}, ETankEvent::KillEnemy},
    {{"INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE", {{AttackSpeed, ""}}}, ETankEvent::ReceiveDamage},
    {{"INCREASE_CRITDAMAGE_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE", {{CritDamage}}}, ETankEvent::ReceiveDamage},
    {{"INCREASE_CRITDAMAGE_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY", {{CritDamage}}}, ETankEvent::KillEnemy},
    {{"INCREASE_CRITDAMAGE_CRITRATE_FOLLOWTIME_CONDITIONAL_KILL_ENEMY",
      {{CritDamage, "CritDamage"}, {CritRate, "CritRate"}}},
     ETankEvent::KillEnemy},
    {{"INCREASE_CRITDAMAGE_CRITRATE_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE",
      {{CritDamage, "CritDamage"}, {CritRate, "CritRate"}}},
     ETankEvent::ReceiveDamage},
    {{"INCREASE_CRITRATE_FOLLOW_TIME_CONDITIONAL_ATTACK_ENEMY", {{CritRate, "Value", ""}}}, ETankEvent::AttackEnemy},
    {{"INCREASE_CRITRATE_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY", {{CritRate, "Value", ""}}}, ETankEvent::KillEnemy},
    {{"INCREASE_EVASION_CONDITIONAL_KILL_ENEMY", {{Evasion}}}, ETankEvent::KillEnemy},
    {{"INCREASE_EVASION_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE", {{Evasion}}}, ETankEvent::ReceiveDamage},
    {{"REDUCE_DAMAGE_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY", {{DamageReduce}}}, ETankEvent::KillEnemy},
    {{"REDUCE_DAMAGE_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE", {{DamageReduce}}}, ETankEvent::ReceiveDamage},
};

struct StateRow : Row {
  EAnimationState state;
};
// Bonuses for staying in a state. Each stat here has one row for Move and one for Idle.
const StateRow IN_STATES[] = {
    {{"INCREASE_ATK_CONDITIONAL_ANIMATION_MOVE", {{Attack}}}, EAnimationState::Move},
    {{"INCREASE_ATK_CONDITIONAL_ANIMATION_IDLE", {{Attack}}}, EAnimationState::Idle},
    {{"INCREASE_ATTACKSPEED_CONDITIONAL_ANIMATION_MOVE", {{AttackSpeed}}}, EAnimationState::Move},
    {{"INCREASE_ATTACKSPEED_CONDITIONAL_ANIMATION_IDLE", {{AttackSpeed}}}, EAnimationState::Idle},
    {{"INCREASE_CRITRATE_CONDITIONAL_ANIMATION_MOVE", {{CritRate}}}, EAnimationState::Move},
    {{"INCREASE_CRITRATE_CONDITIONAL_ANIMATION_IDLE", {{CritRate}}}, EAnimationState::Idle},
};

struct HpRow : Row {
  ECompare compare;
};
// Bonuses that depend on the share of hit points. The row says on which side of the limit they
// hold; the limit itself comes from the record.
const HpRow AT_HP[] = {
    {{"INCREASE_ATK_CONDITIONAL_HP_LESSER_PERCENT", {{Attack}}}, ECompare::Lesser_Or_Equal},
    {{"INCREASE_ATK_WHEN_HP_GREATER_PERCENT", {{Attack}}}, ECompare::Greater_Or_Equal},
    {{"INCREASE_ATTACKSPEED_CONDITIONAL_HP_LESSER_PERCENT", {{AttackSpeed, ""}}}, ECompare::Lesser_Or_Equal},
    {{"INCREASE_ATTACKSPEED_CONDITIONAL_HP_GREATER_PERCENT", {{AttackSpeed, ""}}}, ECompare::Greater_Or_Equal},
    {{"INCREASE_CRITRATE_CONDITIONAL_HP_LESSER_PERCENT", {{CritRate, "Value", ""}}}, ECompare::Lesser_Or_Equal},
    {{"INCREASE_CRITRATE_CONDITIONAL_HP_GREATER_PERCENT", {{CritRate, "Value", ""}}}, ECompare::Greater_Or_Equal},
    {{"INCREASE_CRITDAMAGE_CONDITIONAL_HP_LESSER_PERCENT", {{CritDamage}}}, ECompare::Lesser_Or_Equal},
    {{"INCREASE_EVASION_CONDITIONAL_HP_LESSER_PERCENT", {{Evasion}}}, ECompare::Lesser_Or_Equal},
    {{"REDUCE_DAMAGE_CONDITIONAL_HP_LESSER_PERCENT", {{DamageReduce}}}, ECompare::Lesser_Or_Equal},
    {{"INCREASE_ATTACK_CRITDAMAGE_CONDITIONAL_HP_LESSER_PERCENT",
      {{Attack, "", "PercentAtk"}, {CritDamage, "PercentCritDamage"}}},
     ECompare::Lesser_Or_Equal},
    {{"INCREASE_ATTACKSPEED_AND_ATTACKDAMAGE_CONDITIONAL_HP_LESSER_PERCENT",
      {{AttackSpeed, "", "PercentAttackSpeed"}, {Attack, "", "PercentDamage"}}},
     ECompare::Lesser_Or_Equal},
    {{"INCREASE_EVASION_AND_REDUCEDAMAGE_CONDITIONAL_HP_LESSER_PERCENT",
      {{Evasion, "PercentEvasion"}, {DamageReduce, "", "PercentReduceDamage"}}},
     ECompare::Lesser_Or_Equal},
};

// The row of the record's type; only types of the table are registered with it.
template <class List>
const auto& RowOf(const List& rows, const Record& record) {
  // The first match wins, so a type should stand once in a table. The result refers to the static
  // table and stays valid after the call.
  for (const auto& row : rows)
    if (row.type == record.At("Type")) return row;
  // Reached when an installer gets a record whose type is not in its own table, for instance after
  // registering a table with the wrong installer.
  throw std::out_of_range("no such passive");
}
// The last step shared by the three installers. Action must have a list of bonuses, as the
// children of BonusAction do, and the caller sets its other fields first.
template <class Action>
void Install(std::unique_ptr<Action> action, const Record& record, const Row& row, const SubstatTarget& target) {
  // The bonuses are filled in before the action is handed over, because after the move below the
  // pointer is empty.
  for (const Amount& amount : row.amounts) action->bonuses.push_back(BonusOf(record, amount));
  TankOf(target).AddAction(std::move(action));
}

// Looks up the row for what the type fixes, the trigger and the stats, and reads from the record
// what may differ from item to item. A kill row with "Time" 5 gives its bonus for 5 seconds after
// a lucky kill.
void InstallTimed(const Record& record, const SubstatTarget& target) {
  const TimedRow& row = RowOf(TIMED, record);
  auto action = std::make_unique<BonusFollowTime>();
  action->trigger = row.trigger;
  action->percentRate = Share(record, "PercentRate");
  action->timeExcute = Number(record, "Time");
  Install(std::move(action), record, row, target);
}
void InstallInState(const Record& record, const SubstatTarget& target) {
  const StateRow& row = RowOf(IN_STATES, record);
  auto action = std::make_unique<BonusInAnimationState>();
  action->stateConditional = row.state;
  // Here "Time" is how long the state must last before the bonus begins, while in InstallTimed it
  // is how long the bonus lasts.
  action->timeExcute = Number(record, "Time");
  Install(std::move(action), record, row, target);
}
void InstallAtHp(const Record& record, const SubstatTarget& target) {
  const HpRow& row = RowOf(AT_HP, record);
  auto action = std::make_unique<BonusAtHp>();
  action->compare = row.compare;
  // Compared with the current share of hit points in each frame, so the bonus comes and goes as
  // the vehicle is hurt or healed.
  action->hpPercent = Share(record, "PercentConditional");
  Install(std::move(action), record, row, target);
}

// Makes one effect for each row, all with the same installer, which finds its row again by the
// record's type. It returns true just so that it can be called from the initializer below.
template <class List>
bool Register(const List& rows, SubstatEffect::Apply install) {
  for (const auto& row : rows) SubstatEffect({row.type}, install);
  return true;
}
// Runs while the program starts. It must stay below the tables: variables of one source file are
// initialized in the order they are written, and above them it would walk over rows not yet built.
const bool registered =
    Register(TIMED, InstallTimed) && Register(IN_STATES, InstallInState) && Register(AT_HP, InstallAtHp);

// --- Others

void InstallStacking(const Record& record, const SubstatTarget& target, EAnimationState state) {
  auto action = std::make_unique<StackingAttackSpeed>();
  action->stateConditional = state;
  // The wait in the state before the first step; "TimeInterval" is the pause between the steps
  // that follow.
  action->timeExcute = Number(record, "TimeCondition");
  action->percentInterval = Share(record, "PercentInterval");
  action->timeInterval = Number(record, "TimeInterval");
  action->maxPercentIncrease = Share(record, "MaxPercent");
  TankOf(target).AddAction(std::move(action));
}

// The last two parameters are names of record members, since the substats name them differently.
// The healing may come as a share of full hit points, as a plain "Value", or as the sum of both.
// Without hpAtMost the limit stays 0 and the vehicle is healed at any level.
void InstallHeal(const Record& record, const SubstatTarget& target, ETankEvent trigger, const char* percent,
                 const char* hpAtMost = nullptr) {
  auto action = std::make_unique<AddHpOnEvent>();
  action->trigger = trigger;
  action->percentRate = Share(record, "PercentRate");
  if (record.Has(percent)) action->percentHp = Share(record, percent);
  if (record.Has("Value")) action->hp = Number(record, "Value");
  if (hpAtMost) action->hpAtMost = Share(record, hpAtMost);
  TankOf(target).AddAction(std::move(action));
}

// Passives whose settings don't fit a table of stat bonuses; each brings its own small installer.
const SubstatEffect OTHERS[] = {
    {{"STACK_ATTACKSPEED_PERSECOND_ANIMATION_MOVE"},
     [](const Record& r, const SubstatTarget& t) { InstallStacking(r, t, EAnimationState::Move); }},
    {{"STACK_ATTACKSPEED_PERSECOND_ANIMATION_IDLE"},
     [](const Record& r, const SubstatTarget& t) { InstallStacking(r, t, EAnimationState::Idle); }},
    {{"ADD_HP_CONDITION_ATTACK_ENEMY"},
     [](const Record& r, const SubstatTarget& t) { InstallHeal(r, t, ETankEvent::AttackEnemy, "PercentHp"); }},
    {{"ADD_HP_CONDITIONAL_KILL_ENEMY"},
     [](const Record& r, const SubstatTarget& t) { InstallHeal(r, t, ETankEvent::KillEnemy, "Percent"); }},
    {{"ADD_HP_CONDITIONAL_RECEIVE_DAMAGE"},
     [](const Record& r, const SubstatTarget& t) { InstallHeal(r, t, ETankEvent::ReceiveDamage, "Percent"); }},
    {{"ADD_HP_CONDITIONAL_HP_LESSER_AND_RECEIVE_DAMAGE"},
     [](const Record& r, const SubstatTarget& t) {
       // Mind the two keys: here "PercentHp" is the limit below which healing happens and
       // "PercentHpAdded" the amount, while for ADD_HP_CONDITION_ATTACK_ENEMY "PercentHp" is the
       // amount.
       InstallHeal(r, t, ETankEvent::ReceiveDamage, "PercentHpAdded", "PercentHp");
     }},
    {{"DAMAGE_OVERRIDE_SAME_TARGET_PERSHOT"},
     [](const Record& r, const SubstatTarget& t) {
       // Needs no trigger or luck: the action listens to the tank's own events for repeated and
       // changed targets.
       auto action = std::make_unique<DamageOverrideSameTarget>();
       action->percentDamageInterval = Share(r, "PerDamageIncrease");
       action->maxDamagePercent = Share(r, "MaxPercentDamage");
       TankOf(t).AddAction(std::move(action));
     }},
};

}  // namespace

}  // namespace ZD
