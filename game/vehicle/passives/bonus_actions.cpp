/*
 * Gives the vehicle temporary bonuses to its numbers, as its substats describe them. The small
 * functions at the top turn a substat's fields into a StatBonus; the structs join an occasion with
 * one or more of these functions; the table at the end ties each substat's name to its struct.
 * When the occasion comes, the struct's Buff gives all its bonuses, and takes the same ones back
 * when the time or the state is over. The stacking class does without a Buff, since its bonus
 * grows step by step.
 */
#include "game/vehicle/passives/bonus_actions.h"

#include <utility>

#include "game/battle_ui/ui_game_play.h"
#include "game/vehicle/passives/installers.h"
#include "game/vehicle/tank_animation.h"

namespace ZD {

void Buff::Set(BaseTank& tank, bool on) {
  // The flag keeps giving and taking in pairs. Without it, a second event during the bonus would
  // add it twice, and only one of the two would be taken back.
  if (std::exchange(isExcute, on) == on) return;
  // TakeBack must undo exactly what Give did, so `bonuses` must not change while the buff is on.
  for (const StatBonus& bonus : bonuses) on ? bonus.Give(tank) : bonus.TakeBack(tank);
}

// Only a single bonus shows its time.
engine::Routine Buff::WaitForCompleteTiming(engine::Ref<BaseTank> tank, float seconds) {
  // There may be no battle screen, and the bonus works without one.
  if (UIGamePlay::Instance && bonuses.size() == 1)
    UIGamePlay::Instance->UpdateTimeCounterStats(bonuses[0].stat, seconds);
  // After a restart the buff is still on, and this does nothing; only the wait begins anew. With 5
  // seconds, events at 0 and 3 make one bonus that lasts until 8.
  Set(*tank, true);
  co_await engine::Seconds(seconds);
  // Not reached if the routine is stopped during the wait. The next event's routine then takes
  // over the running bonus, or FollowTime's OnDisabled takes it back.
  Set(*tank, false);
}

namespace {

using Record = Helper::SubStats;
using SubstatsHelper::Number;
using SubstatsHelper::Share;
using enum EStatsTank;

// --- What a substat gives by "Value" and "Percent", either of which it may lack

float Plain(const Record& r) { return r.Has("Value") ? Number(r, "Value") : 0; }
// For numbers that are kept as shares while the substat counts in hundredths: a "Value" of 5 gives
// 0.05.
float Points(const Record& r) { return Plain(r) / 100; }
// A missing field gives 0, which adds nothing, so one reader serves substats with either field or
// both.
float Percent(const Record& r) { return r.Has("Percent") ? Share(r, "Percent") : 0; }

// The second member is the plain amount, the third the percentage.
StatBonus MoreAttack(const Record& r) { return {Attack, Plain(r), Percent(r)}; }
StatBonus MoreSpeed(const Record& r) { return {AttackSpeed, Plain(r), Percent(r)}; }
// Leaves "Value" out of account, even if the substat has one.
StatBonus MoreSpeedByPercent(const Record& r) { return {AttackSpeed, 0, Percent(r)}; }
StatBonus MoreCritRate(const Record& r) { return {CritRate, Points(r), Percent(r)}; }
// Leaves "Percent" out of account, unlike MoreCritRate.
StatBonus MoreCritRateByValue(const Record& r) { return {CritRate, Points(r)}; }
StatBonus MoreEvasion(const Record& r) { return {Evasion, Points(r), Percent(r)}; }
// "Value" goes in as it stands here, without the division by 100 that evasion gets.
StatBonus LessDamage(const Record& r) { return {DamageReduce, Plain(r), Percent(r)}; }
StatBonus MoreCritDamage(const Record& r) {
  // "Percent" changes its part with the fields. Beside a "Value" it enlarges that: 20 and a share
  // of 0.5 give 0.2 * 1.5 = 0.3. Alone it is itself the plain amount, here 0.5.
  return {CritDamage, r.Has("Value") ? Points(r) * (1 + Percent(r)) : Percent(r)};
}

// --- Halves of substats that give two things. Their attack does nothing for flames and poison.

StatBonus ByCritRate(const Record& r) { return {CritRate, Share(r, "CritRate")}; }
StatBonus ByCritDamage(const Record& r) { return {CritDamage, Share(r, "CritDamage")}; }
StatBonus ByPercentCritDamage(const Record& r) { return {CritDamage, Share(r, "PercentCritDamage")}; }
StatBonus ByPercentEvasion(const Record& r) { return {Evasion, Share(r, "PercentEvasion")}; }
StatBonus ByPercentReduceDamage(const Record& r) { return {DamageReduce, 0, Share(r, "PercentReduceDamage")}; }
StatBonus ByPercentAttackSpeed(const Record& r) { return {AttackSpeed, 0, Share(r, "PercentAttackSpeed")}; }
StatBonus ByPercentDamage(const Record& r) { return {Attack, 0, Share(r, "PercentDamage"), false}; }
StatBonus ByPercentAtk(const Record& r) { return {Attack, 0, Share(r, "PercentAtk"), false}; }
// Passes the share both as the plain amount and as the percentage, where ByPercentAtk leaves the
// plain amount at 0.
StatBonus ByPercentAtkInBoth(const Record& r) {
  return {Attack, Share(r, "PercentAtk"), Share(r, "PercentAtk"), false};
}

// --- The kinds

template <ReadBonus... read>
using AfterHit = FollowTime<ConditionalAttackUnit, read...>;
// These kinds roll the substat's chance at each event. A failed roll leaves a running bonus and
// its remaining time alone.
template <ReadBonus... read>
using AfterKill = FollowTime<ConditionalKillEnemy, read...>;
template <ReadBonus... read>
using AfterWound = FollowTime<ConditionalReceiveDamage, read...>;

struct IncreaseATK_FollowTime_Condiditonal_AttackEnemy : AfterHit<MoreAttack> {};
struct IncreaseAttackSpeed_FollowTime_Conditional_AttackEnemy : AfterHit<MoreSpeedByPercent> {};
struct IncreaseCritRate_FollowTime_Conditional_AttackEnemy : AfterHit<MoreCritRateByValue> {};

struct IncreaseATK_FollowTime_Conditional_KillEnemy : AfterKill<MoreAttack> {};
// The order of the readers is the order in which the bonuses are given. With two of them, the
// screen shows no time.
struct IncreaseAtk_Evasion_FollowTime_Conditional_KillEnemy : AfterKill<ByPercentAtkInBoth, ByPercentEvasion> {};
struct IncreaseAttackSpeed_FollowTime_Conditional_KillEnemy : AfterKill<MoreSpeedByPercent> {};
struct IncreaseCritDamage_CritRate_FollowTime_Connditional_KillEnemy : AfterKill<ByCritDamage, ByCritRate> {};
struct IncreaseCritDamage_FollowTime_Conditional_KillEnemy : AfterKill<MoreCritDamage> {};
struct IncreaseCritRate_FollowTime_Conditional_KillEnemy : AfterKill<MoreCritRateByValue> {};
struct IncreaseEvasion_Conditional_KillEnemy : AfterKill<MoreEvasion> {};
struct IncreaseReduceDamage_FollowTime_Conditional_KillEnemy : AfterKill<LessDamage> {};

// Any wound counts here, also one without a known source, because ExecuteOn makes no use of the
// unit.
struct IncreaseAttackSpeed_FollowTime_Conditional_ReceiveDamage : AfterWound<MoreSpeedByPercent> {};
struct IncreaseCritDamage_Conditional_ReceiveDamage : AfterWound<MoreCritDamage> {};
struct IncreaseCritRate_CritDamage_FollowTime_Conditional_ReceiveDamage : AfterWound<ByCritRate, ByCritDamage> {};
struct IncreaseEvasion_FollowTime_Conditional_ReceiveDamage : AfterWound<MoreEvasion> {};
struct IncreaseReduceDamage_FollowTime_Conditional_ReceiveDamage : AfterWound<LessDamage> {};

// "Time" means something else for these: how long the state must last before the bonus comes. It
// then stays until the state changes.
struct IncreaseATK_Conditional_AnimationState : InAnimationState<MoreAttack> {};
struct IncreaseAttackSpeed_Conditional_AnimationState : InAnimationState<MoreSpeed> {};
struct IncreaseCritRate_Conditional_AnimationState : InAnimationState<MoreCritRate> {};

// Checked on every update against the substat's "PercentConditional", while "Percent" is the size
// of the bonus. With a limit of 0.3 and LOW, 290 of 1000 hit points have the bonus, and healing to
// 310 takes it away.
struct IncreaseAtkFollow_PercentHp : AtHp<MoreAttack> {};
struct IncreaseAttackSpeed_PercentHp : AtHp<MoreSpeedByPercent> {};
struct IncreaseCritRate_PercentHP : AtHp<MoreCritRateByValue> {};
struct IncreaseCritDamage_PercentHp : AtHp<MoreCritDamage> {};
struct IncreaseEvasion_PercentHp : AtHp<MoreEvasion> {};
struct IncreaseReduceDamage_PercentHp : AtHp<LessDamage> {};
struct IncreaseAttack_CritDamage_PercentHp : AtHp<ByPercentAtk, ByPercentCritDamage> {};
struct IncreaseAttackSpeed_AttackDamage_PercentHp : AtHp<ByPercentAttackSpeed, ByPercentDamage> {};
struct IncreaseEvasion_ReduceDamage_PercentHp : AtHp<ByPercentEvasion, ByPercentReduceDamage> {};

// Ever faster while it stands or drives. The last step may go a little beyond the most.
class StackingAttackspeedPerseconds_ConditionalMove : public ConditionalAnimationState {
 public:
  void Setup(const Record& r, EAnimationState state) {
    // "TimeCondition" is the wait before the first step, "TimeInterval" the one between steps.
    ConditionalAnimationState::Setup(state, Number(r, "TimeCondition"));
    percentInterval = Share(r, "PercentInterval");
    timeInterval = Number(r, "TimeInterval");
    maxPercentIncrease = Share(r, "MaxPercent");
  }

 private:
  // The handle is kept because RemoveAttribute has to stop the steps.
  void ExcuteAttribute() override { stacking = Run(UpdateInterval()); }
  void RemoveAttribute() override {
    // Without this, the steps would go on after the state has ended.
    stacking.Stop();
    // Takes back the whole sum in one go and sets it to 0, so that the next time starts from the
    // bottom.
    tank->tankStats.AttackSpeed.UpdateValuePercent(-std::exchange(tmpCurrentPercent, 0));
  }
  engine::Routine UpdateInterval() {
    constexpr float ROUNDING = 1e-5f;  // of the sum, which must not earn one more step
    // With steps of 0.05 and a most of 0.25, five steps may add up to 0.249999. That counts as
    // reached; without the margin a sixth step would make it 0.3.
    while (tmpCurrentPercent < maxPercentIncrease - ROUNDING) {
      tmpCurrentPercent += percentInterval;
      // The first step comes at once, before any interval. Sum and stat grow by the same amount,
      // so that the sum is what RemoveAttribute owes. After the last step the routine ends and the
      // bonus stays.
      tank->tankStats.AttackSpeed.UpdateValuePercent(percentInterval);
      co_await engine::Seconds(timeInterval);
    }
  }

  float percentInterval = 0, timeInterval = 0, maxPercentIncrease = 0, tmpCurrentPercent = 0;
  engine::RoutineHandle stacking;
};

constexpr auto IDLE = EAnimationState::Idle, MOVE = EAnimationState::Move;
// Both include the limit itself.
constexpr auto LOW = ECompare::Lesser_Or_Equal, HIGH = ECompare::Greater_Or_Equal;

// Each row pairs a substat's name with the function that makes its passive. Where a second
// argument is given, it is the state or the comparison that the struct's Setup takes after the
// record, so one struct can serve both IDLE and MOVE, or both LOW and HIGH. A new struct has no
// effect through this table until it has a row here, and the name must match the substat's
// exactly.
const SubstatEffect SUBSTATS[] = {
    {{"INCREASE_ATK_FOLLOW_TIME_CONDITIONAL_ATTACK_ENEMY"},
     NewPassive<IncreaseATK_FollowTime_Condiditonal_AttackEnemy>},
    {{"INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_ATTACK_ENEMY"},
     NewPassive<IncreaseAttackSpeed_FollowTime_Conditional_AttackEnemy>},
    {{"INCREASE_CRITRATE_FOLLOW_TIME_CONDITIONAL_ATTACK_ENEMY"},
     NewPassive<IncreaseCritRate_FollowTime_Conditional_AttackEnemy>},

    {{"INCREASE_ATK_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY"}, NewPassive<IncreaseATK_FollowTime_Conditional_KillEnemy>},
    {{"INCREASE_ATK_EVASION_FOLLOWTIME_CONDITIONAL_KILL_ENEMY"},
     NewPassive<IncreaseAtk_Evasion_FollowTime_Conditional_KillEnemy>},
    {{"INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY"},
     NewPassive<IncreaseAttackSpeed_FollowTime_Conditional_KillEnemy>},
    {{"INCREASE_CRITDAMAGE_CRITRATE_FOLLOWTIME_CONDITIONAL_KILL_ENEMY"},
     NewPassive<IncreaseCritDamage_CritRate_FollowTime_Connditional_KillEnemy>},
    {{"INCREASE_CRITDAMAGE_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY"},
     NewPassive<IncreaseCritDamage_FollowTime_Conditional_KillEnemy>},
    {{"INCREASE_CRITRATE_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY"},
     NewPassive<IncreaseCritRate_FollowTime_Conditional_KillEnemy>},
    {{"INCREASE_EVASION_CONDITIONAL_KILL_ENEMY"}, NewPassive<IncreaseEvasion_Conditional_KillEnemy>},
    {{"REDUCE_DAMAGE_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY"},
     NewPassive<IncreaseReduceDamage_FollowTime_Conditional_KillEnemy>},

    {{"INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE"},
     NewPassive<IncreaseAttackSpeed_FollowTime_Conditional_ReceiveDamage>},
    {{"INCREASE_CRITDAMAGE_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE"},
     NewPassive<IncreaseCritDamage_Conditional_ReceiveDamage>},
    {{"INCREASE_CRITDAMAGE_CRITRATE_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE"},
     NewPassive<IncreaseCritRate_CritDamage_FollowTime_Conditional_ReceiveDamage>},
    {{"INCREASE_EVASION_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE"},
     NewPassive<IncreaseEvasion_FollowTime_Conditional_ReceiveDamage>},
    {{"REDUCE_DAMAGE_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE"},
     NewPassive<IncreaseReduceDamage_FollowTime_Conditional_ReceiveDamage>},

    {{"INCREASE_ATK_CONDITIONAL_ANIMATION_IDLE"}, NewPassive<IncreaseATK_Conditional_AnimationState, IDLE>},
    {{"INCREASE_ATK_CONDITIONAL_ANIMATION_MOVE"}, NewPassive<IncreaseATK_Conditional_AnimationState, MOVE>},
    {{"INCREASE_ATTACKSPEED_CONDITIONAL_ANIMATION_IDLE"},
     NewPassive<IncreaseAttackSpeed_Conditional_AnimationState, IDLE>},
    {{"INCREASE_ATTACKSPEED_CONDITIONAL_ANIMATION_MOVE"},
     NewPassive<IncreaseAttackSpeed_Conditional_AnimationState, MOVE>},
    {{"INCREASE_CRITRATE_CONDITIONAL_ANIMATION_IDLE"}, NewPassive<IncreaseCritRate_Conditional_AnimationState, IDLE>},
    {{"INCREASE_CRITRATE_CONDITIONAL_ANIMATION_MOVE"}, NewPassive<IncreaseCritRate_Conditional_AnimationState, MOVE>},
    {{"STACK_ATTACKSPEED_PERSECOND_ANIMATION_IDLE"}, NewPassive<StackingAttackspeedPerseconds_ConditionalMove, IDLE>},
    {{"STACK_ATTACKSPEED_PERSECOND_ANIMATION_MOVE"}, NewPassive<StackingAttackspeedPerseconds_ConditionalMove, MOVE>},

    {{"INCREASE_ATK_CONDITIONAL_HP_LESSER_PERCENT"}, NewPassive<IncreaseAtkFollow_PercentHp, LOW>},
    {{"INCREASE_ATK_WHEN_HP_GREATER_PERCENT"}, NewPassive<IncreaseAtkFollow_PercentHp, HIGH>},
    {{"INCREASE_ATTACKSPEED_CONDITIONAL_HP_LESSER_PERCENT"}, NewPassive<IncreaseAttackSpeed_PercentHp, LOW>},
    {{"INCREASE_ATTACKSPEED_CONDITIONAL_HP_GREATER_PERCENT"}, NewPassive<IncreaseAttackSpeed_PercentHp, HIGH>},
    {{"INCREASE_CRITRATE_CONDITIONAL_HP_LESSER_PERCENT"}, NewPassive<IncreaseCritRate_PercentHP, LOW>},
    {{"INCREASE_CRITRATE_CONDITIONAL_HP_GREATER_PERCENT"}, NewPassive<IncreaseCritRate_PercentHP, HIGH>},
    {{"INCREASE_CRITDAMAGE_CONDITIONAL_HP_LESSER_PERCENT"}, NewPassive<IncreaseCritDamage_PercentHp, LOW>},
    {{"INCREASE_EVASION_CONDITIONAL_HP_LESSER_PERCENT"}, NewPassive<IncreaseEvasion_PercentHp, LOW>},
    {{"REDUCE_DAMAGE_CONDITIONAL_HP_LESSER_PERCENT"}, NewPassive<IncreaseReduceDamage_PercentHp, LOW>},
    {{"INCREASE_ATTACK_CRITDAMAGE_CONDITIONAL_HP_LESSER_PERCENT"},
     NewPassive<IncreaseAttack_CritDamage_PercentHp, LOW>},
    {{"INCREASE_ATTACKSPEED_AND_ATTACKDAMAGE_CONDITIONAL_HP_LESSER_PERCENT"},
     NewPassive<IncreaseAttackSpeed_AttackDamage_PercentHp, LOW>},
    {{"INCREASE_EVASION_AND_REDUCEDAMAGE_CONDITIONAL_HP_LESSER_PERCENT"},
     NewPassive<IncreaseEvasion_ReduceDamage_PercentHp, LOW>},
};

}  // namespace

}  // namespace ZD
