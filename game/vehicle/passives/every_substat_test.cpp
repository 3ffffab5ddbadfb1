// Each type of substats against its sentence: something is measured in a fight without it, and again with it.
#include <numeric>
#include <set>

#include "game/data/items/substat_texts.h"
#include "game/units/strikes/hindering_effects.h"
#include "game/vehicle/drones/drone_ship.h"
#include "game/vehicle/move_control.h"
#include "game/vehicle/substats/substats_helper.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

// Bring() puts the vehicle into one of these states just before a measurement. Under Always it has
// three quarters of its hit points and nothing has just happened to it.
enum EWhen { Always, LowHp, Standing, Driving, AfterHit, AfterKill, AfterWound };

// In hundredths: of a plain shot, of the plain rate of fire, of the hits that come, of the full hit points.
enum EMeasure {
  // Taken at a dummy with nine tenths of its hit points, so bonuses against an unhurt or a badly
  // hurt enemy stay out of it.
  Shot,
  FirstShot,  // at an unhurt enemy
  ShotAtWounded,
  LateShot,  // after many at the same target
  CriticalShot,
  Rate,
  Taken,
  Evaded,
  Reflected,
  FullHp,
  Mended,
  Coins,
  Revived,
  PoisonProtection,
  FirstBlow,  // of anything but the gun
  Harvest,    // of all that it deals in some seconds
  CriticalHarvest,
  PlainJumps,  // after a critical hit
  Stunned,
};
// Stands in the expected column where no exact figure is claimed: the test then asks for more than
// eleven tenths of what was measured without the substat.
constexpr int MORE = -1;
constexpr const char* DRONE = "PaperPigeon";

// The text is the type followed directly by its parameters, without a Type field; the test builds
// the full form. Type() takes what comes before the first brace. A text without braces, such as
// ZIGZAG_CRITICAL_FIRSTJUMP, is taken whole, because find() then gives npos.
struct Row {
  std::string text;
  EWhen when;
  EMeasure measure;
  int expected;
  // The weapon to put on, or DRONE for a drone in its place; left empty for rows that need
  // neither.
  const char* wears = "";
  std::string Type() const { return text.substr(0, text.find('{')); }
};
void PrintTo(const Row& row, std::ostream* out) { *out << row.text; }

// A rate of 100 takes luck out of the result. TIMED effects last 5 seconds, less than the 5.1 that
// the test waits between its two trials. LOW sets its border at 50 percent, which the 75 and 50
// percent set by Bring() lie on either side of. These strings must stand above ROWS, since objects
// of one source file are initialized in the order of their definition.
const std::string SURE = "{PercentRate:100}", TIMED = SURE + "{Time:5}", LOW = "{PercentConditional:50}";
const std::string ROCKET = SURE + "{DamagePercent:40}{BulletSpeed:8}";
// After the first 0.2 seconds, four steps of 5 percent at 0.2 seconds each reach the limit of 20
// after about 1 second. That fits into the 1.2 seconds that Bring() lets pass.
const std::string STACK = "{TimeCondition:0.2}{PercentInterval:5}{TimeInterval:0.2}{MaxPercent:20}";

// Expected figures follow from an attack of 60 and 500 hit points. A flat 30 of attack is half of
// 60, so 150; a flat 50 hit points is a tenth of 500, so 110. A critical shot deals 170, and with
// 30 more critical damage 200; with half more attack besides, 1.5 times 200 is 300. Mending 5
// percent and 25 points gives 5 and 5, so 10. A type with two effects has a row for each where one
// measure can't show both.
const Row ROWS[] = {
    {"INCREASE_ATK{Percent:20}", Always, Shot, 120},
    {"ALLHERO_INCREASE_ATK{Value:30}", Always, Shot, 150},
    {"INCREASE_MAX_HP{Percent:20}", Always, FullHp, 120},
    {"ALLHERO_INCREASE_MAX_HP{Value:50}", Always, FullHp, 110},
    {"INCREASE_ATTACKSPEED{Percent:25}", Always, Rate, 125},
    {"ALLHERO_INCREASE_ATTACK_SPEED{Percent:25}", Always, Rate, 125},
    {"INCREASE_EVASION{Value:50}", Always, Evaded, 50},
    {"ALLHERO_INCREASE_EVASION{Percent:50}", Always, Evaded, 50},
    {"INCREASE_REDUCE_DAMAGE{Percent:30}", Always, Taken, 70},
    {"ALLHERO_REDUCE_DAMAGE{Percent:30}", Always, Taken, 70},
    {"REDUCE_DAMAGE_WITH_ENEMY_TYPE{EnemyType:Human}{Percent:30}", Always, Taken, 70},
    {"REDUCE_DAMAGE_WITH_TWO_ENEMY_TYPE{EnemyType_1:Air}{Percent_1:10}{EnemyType_2:Human}{Percent_2:20}", Always, Taken,
     80},
    {"DAMAGE_REFLECT_RECEIVE_DAMAGE{PercentDamage:30}", Always, Reflected, 30},
    {"REDUCE_ENEMY_DEBUFF_EFFECT{EnemyDebuffType:Poision}{Percent:30}", Always, PoisonProtection, 30},
    {"COIN_BONUS{Percent:15}", Always, Coins, 15},
    {"REVIVAL_CONDITIONAL_DIE{PercentHP:40}" + SURE, Always, Revived, 40},

    {"INCREASE_CRIT_RATE{Value:100}", Always, Shot, 170},
    {"ALLHERO_INCREASE_CRITRATE{Value:100}", Always, Shot, 170},
    {"INCREASE_CRIT_DAMAGE{Value:30}", Always, CriticalShot, 200},
    {"ALLHERO_INCREASE_CRITDAMAGE{Value:30}", Always, CriticalShot, 200},
    {"OVERRIDE_DAMAGE_SAME_TARGET{Percent:15}", Always, LateShot, 115},
    {"DAMAGE_OVERRIDE_SAME_TARGET_PERSHOT{PerDamageIncrease:10}{MaxPercentDamage:25}", Always, LateShot, 125},
    {"INCREASE_DAMAGE_WITH_ENEMY_TYPE{EnemyType:Human}{Percent:20}", Always, Shot, 120},
    {"INCREASE_DAMAGE_WITH_TWO_ENEMY_TYPE{EnemyType_1:Human}{Percent_1:10}{EnemyType_2:Human}{Percent_2:5}", Always,
     Shot, 115},
    {"INCREASE_DAMAGE_CONDITIONAL_ENEMY_FULL_HP{PercentDamage:30}", Always, FirstShot, 130},
    {"INCREASE_DAMAGE_ENEMY_CONDITION_HP_ENEMY{PercentCondition:30}{PercentDamage:30}" + SURE, Always, ShotAtWounded,
     130},
    {"ONE_KILL_CONDITIONAL_LESSER_HP{PercentEnemyHp:30}" + SURE, Always, ShotAtWounded, MORE},

    {"INCREASE_BAZOKA_STATS{PercentRange:100}{PercentDamage:50}", Always, Harvest, MORE, "PressureCooker"},
    {"INCREASE_EFFECT_BAZOKA{PercentRange:100}{PercentDamage:50}" + SURE, Always, Harvest, MORE, "PressureCooker"},
    {"MACHINE_GUN_NUMBER_BULLET{Value:7}{PercentDamage:90}{AngleBetweenBullet:2}", Always, Harvest, MORE,
     "ConfettiCannon"},
    {"BULLET_COME_BACK{Percent:50}", Always, Harvest, MORE, "RecordPlayer"},
    {"BLEEDING_HP_ENEMY{Rate:100}{Percent:1}", Always, Harvest, MORE, "RecordPlayer"},
    {"ZIGZAG_MAX_JUMP{CounterJump:5}{FirstBulletReduceDamage:80}{BulletReduceDamageAfterJump:90}{ReduceRangeAfterJump:"
     "0}",
     Always, Harvest, MORE, "Telegraph"},
    {"ZIGZAG_CRITICAL_FIRSTJUMP", Always, PlainJumps, 0, "Telegraph"},
    {"ZIGZAG_SHOCKSTRIKE_FIRSTJUMP{Percent:100}", Always, Stunned, 100, "Telegraph"},

    {"INCREASE_DRONE_ATK{Percent:100}", Always, Harvest, MORE, DRONE},
    {"INCREASE_DRONE_ATTACKSPEED{Percent:100}", Always, Harvest, MORE, DRONE},
    {"INCREASE_DRONE_CRITRATE{Value:100}", Always, Harvest, MORE, DRONE},
    {"INCREASE_DRONE_CRITDAMAGE{Value:200}", Always, CriticalHarvest, MORE, DRONE},
    {"INCREASE_CRITDAMAGE_CRITRATE_DRONE{PercentCritRate:100}{PercentCritDamage:50}", Always, Harvest, MORE, DRONE},
    {"DRONE_ADD_SKILL{IdSkill:Front_Canon}", Always, Harvest, MORE, DRONE},

    {"INCREASE_ATK_WHEN_HP_GREATER_PERCENT{Percent:20}" + LOW, Always, Shot, 120},
    {"INCREASE_CRITRATE_CONDITIONAL_HP_GREATER_PERCENT{Value:100}" + LOW, Always, Shot, 170},
    {"INCREASE_ATTACKSPEED_CONDITIONAL_HP_GREATER_PERCENT{Percent:25}" + LOW, Always, Rate, 125},
    {"INCREASE_ATK_CONDITIONAL_HP_LESSER_PERCENT{Percent:20}" + LOW, LowHp, Shot, 120},
    {"INCREASE_CRITRATE_CONDITIONAL_HP_LESSER_PERCENT{Value:100}" + LOW, LowHp, Shot, 170},
    {"INCREASE_CRITDAMAGE_CONDITIONAL_HP_LESSER_PERCENT{Percent:30}" + LOW, LowHp, CriticalShot, 200},
    {"INCREASE_ATTACKSPEED_CONDITIONAL_HP_LESSER_PERCENT{Percent:25}" + LOW, LowHp, Rate, 125},
    {"INCREASE_EVASION_CONDITIONAL_HP_LESSER_PERCENT{Value:50}" + LOW, LowHp, Evaded, 50},
    {"REDUCE_DAMAGE_CONDITIONAL_HP_LESSER_PERCENT{Percent:30}" + LOW, LowHp, Taken, 70},
    {"INCREASE_ATTACK_CRITDAMAGE_CONDITIONAL_HP_LESSER_PERCENT{PercentAtk:50}{PercentCritDamage:30}" + LOW, LowHp,
     CriticalShot, 300},
    {"INCREASE_EVASION_AND_REDUCEDAMAGE_CONDITIONAL_HP_LESSER_PERCENT{PercentEvasion:50}{PercentReduceDamage:0}" + LOW,
     LowHp, Evaded, 50},
    {"INCREASE_EVASION_AND_REDUCEDAMAGE_CONDITIONAL_HP_LESSER_PERCENT{PercentEvasion:0}{PercentReduceDamage:30}" + LOW,
     LowHp, Taken, 70},
    {"INCREASE_ATTACKSPEED_AND_ATTACKDAMAGE_CONDITIONAL_HP_LESSER_PERCENT{PercentAttackSpeed:25}{PercentDamage:10}" +
         LOW,
     LowHp, Rate, 125},
    {"INCREASE_ATTACKSPEED_AND_ATTACKDAMAGE_CONDITIONAL_HP_LESSER_PERCENT{PercentAttackSpeed:25}{PercentDamage:10}" +
         LOW,
     LowHp, Shot, 110},

    {"INCREASE_ATK_CONDITIONAL_ANIMATION_IDLE{Time:1}{Percent:20}", Standing, Shot, 120},
    {"INCREASE_ATK_CONDITIONAL_ANIMATION_MOVE{Time:1}{Value:30}", Driving, Shot, 150},
    {"INCREASE_CRITRATE_CONDITIONAL_ANIMATION_IDLE{Time:1}{Value:100}", Standing, Shot, 170},
    {"INCREASE_CRITRATE_CONDITIONAL_ANIMATION_MOVE{Time:1}{Value:100}", Driving, Shot, 170},
    {"INCREASE_ATTACKSPEED_CONDITIONAL_ANIMATION_IDLE{Time:1}{Percent:25}", Standing, Rate, 125},
    {"INCREASE_ATTACKSPEED_CONDITIONAL_ANIMATION_MOVE{Time:1}{Percent:25}", Driving, Rate, 125},
    {"STACK_ATTACKSPEED_PERSECOND_ANIMATION_IDLE" + STACK, Standing, Rate, 120},
    {"STACK_ATTACKSPEED_PERSECOND_ANIMATION_MOVE" + STACK, Driving, Rate, 120},

    {"INCREASE_ATK_FOLLOW_TIME_CONDITIONAL_ATTACK_ENEMY{Percent:20}" + TIMED, AfterHit, Shot, 120},
    {"INCREASE_CRITRATE_FOLLOW_TIME_CONDITIONAL_ATTACK_ENEMY{Value:100}" + TIMED, AfterHit, Shot, 170},
    {"INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_ATTACK_ENEMY{Percent:25}" + TIMED, AfterHit, Rate, 125},
    {"INCREASE_ATK_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY{Percent:20}" + TIMED, AfterKill, Shot, 120},
    {"INCREASE_CRITRATE_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY{Value:100}" + TIMED, AfterKill, Shot, 170},
    {"INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY{Percent:25}" + TIMED, AfterKill, Rate, 125},
    {"REDUCE_DAMAGE_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY{Percent:30}" + TIMED, AfterKill, Taken, 70},
    {"INCREASE_CRITDAMAGE_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY{Value:30}" + TIMED, AfterKill, CriticalShot, 200},
    {"INCREASE_EVASION_CONDITIONAL_KILL_ENEMY{Value:50}" + TIMED, AfterKill, Evaded, 50},
    {"INCREASE_CRITDAMAGE_CRITRATE_FOLLOWTIME_CONDITIONAL_KILL_ENEMY{CritDamage:30}{CritRate:100}" + TIMED, AfterKill,
     Shot, 200},
    {"INCREASE_ATK_EVASION_FOLLOWTIME_CONDITIONAL_KILL_ENEMY{PercentAtk:20}{PercentEvasion:50}" + TIMED, AfterKill,
     Shot, 120},
    {"INCREASE_ATK_EVASION_FOLLOWTIME_CONDITIONAL_KILL_ENEMY{PercentAtk:20}{PercentEvasion:50}" + TIMED, AfterKill,
     Evaded, 50},
    {"REDUCE_DAMAGE_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE{Percent:30}" + TIMED, AfterWound, Taken, 70},
    {"INCREASE_EVASION_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE{Value:50}" + TIMED, AfterWound, Evaded, 50},
    {"INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE{Percent:25}" + TIMED, AfterWound, Rate, 125},
    {"INCREASE_CRITDAMAGE_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE{Value:30}" + TIMED, AfterWound, CriticalShot, 200},
    {"INCREASE_CRITDAMAGE_CRITRATE_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE{CritDamage:30}{CritRate:100}" + TIMED,
     AfterWound, Shot, 200},

    {"ADD_HP_CONDITION_ATTACK_ENEMY{PercentHp:3}" + SURE, AfterHit, Mended, 3},
    {"ADD_HP_CONDITIONAL_KILL_ENEMY{Percent:5}{Value:25}" + SURE, AfterKill, Mended, 10},
    {"ADD_HP_CONDITIONAL_RECEIVE_DAMAGE{Percent:5}" + SURE, AfterWound, Mended, 5},
    {"ADD_HP_CONDITIONAL_HP_LESSER_AND_RECEIVE_DAMAGE{PercentHp:80}{PercentHpAdded:7}" + SURE, AfterWound, Mended, 7},

    {"FIRE_ROCKET_CONDITIONAL_ATTACK_ENEMY" + ROCKET, AfterHit, FirstBlow, 40},
    {"FIRE_ROCKET_TO_ENEMY_CONDITIONAL_KILL_ENEMY{NumberBullet:2}{AttackSpeed:5}" + ROCKET, AfterKill, FirstBlow, 40},
    {"FIRE_ROCKET_TO_ENEMY_CONDITIONAL_RECEIVEAMAGE" + ROCKET, AfterWound, FirstBlow, 40},
    {"FIRE_ROCKET_BATTERY_CONDITIONAL_ATTACK_ENEMY{TimeInterval:1}{NumberBullet:2}" + ROCKET, Always, FirstBlow, 40},
    {"FIRE_PIERCING_CONDITIONAL_ATTACK_ENEMY{NumberBullet:6}" + ROCKET, AfterKill, FirstBlow, 40},
    {"SHOOT_N_WAVE_BULLET_CONDITIONAL_ATTACK_ENEMY_1{PercentDamage:40}{AngleBettwenBullet:15}{NumberBullet:5}{"
     "BulletSpeed:6}{Count:2}" +
         SURE,
     AfterHit, FirstBlow, 40},
    {"SHOOT_CIRCLE_BULLET_CONDITIONAL_ATTACK_ENEMY{PercentDamage:40}{PercentDamageRange:100}{MaxDistance:3}{"
     "BulletSpeed:6}{NumberBullet:8}" +
         SURE,
     AfterHit, FirstBlow, 40},
    {"SHOOT_SAWBLADE_BULLET_CONDITIONAL_ATTACK_ENEMY{PercentDamage:40}{Radius:2}{NumberBlade:6}{TimeExits:1}" + SURE,
     AfterHit, FirstBlow, 40},
    {"INIT_GUN_MACHINCE_CONDITIONAL_KILL_ENEMY{DamagePercent:40}" + TIMED, AfterKill, FirstBlow, 40},
    {"BOMB_BUNKER_KILL_ENEMY{DamagePercent:40}{TimeBombThrow:2}{TimeInterval:0.3}" + SURE, AfterKill, FirstBlow, 40},
    {"CALL_ALLY_TIME_WAIT{TimeWait:1}{DamagePercent:40}{QuantityAlly:1}{TimeExist:3}", Always, FirstBlow, 40},
    {"CALL_ZOMBIE_KILL_ENEMY{DamagePercent:40}{QuantityZombie:1}{TimeExist:3}{CanInfection:False}{PercentInfection:0}{"
     "RangeExplode:1}" +
         SURE,
     AfterKill, FirstBlow, 40},
    {"TOXIC_ZOMBIE_INFECTION{TimeInterval:0}{PercentDamage:40}{TimeExist:2}{PercentDamageExplode:90}{TimeToxicInterval:"
     "0.5}{RangeEplode:2}",
     AfterHit, FirstBlow, 40},
};

// A dummy stands ahead, and a ring of others all around.
class EverySubstat : public TestRange, public testing::WithParamInterface<Row> {
 protected:
  // The vehicle's plain attack and full hit points. Measurements are divided by them, so if the
  // vehicle's own numbers change, these and the flat values in ROWS must follow.
  static constexpr float ATTACK = 60, HP = 500;

  // The drone must be chosen before Wear(), which is given an empty name in that case. The vehicle
  // is kept from moving, so the distances to the targets hold even in the rows that measure it
  // while driving.
  void SetUp() override {
    // This compares pointers, not letters, so a row must use the constant DRONE itself and not
    // spell the name out again.
    if (GetParam().wears == DRONE) drive.drones = {DRONE};
    Wear(drive.drones.empty() ? GetParam().wears : "");
    tank->canMove = false;
    // This one takes the aimed shots, and it also counts as the one who strikes the vehicle in
    // Bring() and LostOf().
    dummy = Watched({0, 1.6f});
    // Twelve targets, at 15, 45 and so on up to 345 degrees, so that rockets, needles and rings
    // find someone to hit in many directions.
    for (float angle = 15; angle < 360; angle += 30) Watched(engine::Direction(angle) * 2.8f);
    Pass(1.5f);
  }
  // Every target made here writes its damage into the one list, blows, in the order in which it
  // falls. A target made by Stand() alone leaves no trace there.
  TestTarget& Watched(engine::Vec2 place) {
    TestTarget& target = Stand(place);
    target.OnTakeDamage.Add(&target, [this](float damage, GameUnit&) { blows.push_back(damage); });
    return target;
  }
  // The left ship, or else the right one, or null when the vehicle has none. Install(), Sum() and
  // Measure() turn to the drone instead of the vehicle whenever this finds one.
  DroneShip* Drone() const { return (tank->droneShipLeft ? tank->droneShipLeft : tank->droneShipRight).Get(); }

  // With a drone the substat is loaded into the drone; otherwise it goes to the vehicle with its
  // own stats and those of its bullets.
  void Install(const std::string& text) {
    if (Drone()) return Drone()->LoadSubStatsDrone({text});
    SubstatsHelper::AddSubstatsToCharacter(Helper::GetSubStats(text), {*tank, tank->tankStats, tank->bulletStats});
  }

  // Sets the hit points, brings about the event, then forgets the blows that it took, so that a
  // measurement sees only what comes after. It can be called again and again in one test, and each
  // call sets the hit points anew.
  void Bring(EWhen when) {
    // Half lies exactly on the border of LOW, which must count as low. Three quarters lies above
    // it and leaves room for mending, which would not show on a vehicle at full strength.
    tank->SetCurrentHp(HP * (when == LowHp ? 0.5f : 0.75f));
    // Both states begin with a push of the stick; Standing then lets it go, so it is a halt after
    // a drive. The 1.2 seconds outlast the Time:1 that these rows demand.
    if (when == Standing || when == Driving) {
      Messages::On_JoyTouchStart.Send({});
      Messages::On_JoyTouching.Send(JoyData::Towards(0, 100));
      if (when == Standing) Messages::On_JoyTouchEnd.Send({});
      Pass(1.2f);
    }
    // The victim stands nearer than the dummy, at 1 against 1.6, and so takes the shot. It is
    // switched off as it dies, or it would stay in the way of the shots that are measured.
    if (when == AfterKill) Stand({0, 1}, 1).OnUnitDie.Add(this, [](GameUnit& unit) { unit.object.SetActive(false); });
    if (when == AfterHit || when == AfterKill) Shoot(0);
    // Goes on in small steps until the first blow lands, so that the measurement starts right
    // after the hit. In the other states the loop only clears the list.
    for (blows.clear(); when == AfterHit && blows.empty();) Pass(0.02f);
    // A blow without damage sets off what waits for a wound and costs no hit points, so Mended
    // shows exactly what was given back.
    if (when == AfterWound) tank->TakeDamage(0, dummy.Get());
    // Clearing comes before the last short wait: whatever the passive deals in that wait is kept
    // and can be the FirstBlow.
    blows.clear();
    Pass(when == AfterKill ? 0.06f : 0.02f);
  }

  // What one shot takes from the dummy, as a share of the plain attack: a loss of 72 hit points is
  // 72 / 60 = 1.2, or 120 in the table. The dummy's hit points are set first, because some
  // substats depend on them.
  float ShotAt(float hpShare) {
    dummy->SetCurrentHp(dummy->HP() * hpShare);
    const float before = dummy->CurrentHp();
    Shoot(0.3f);
    return (before - dummy->CurrentHp()) / ATTACK;
  }
  // All damage to the watched targets in that time, in plain shots. With a drone the vehicle's own
  // gun stays silent, or its shots would hide the change in what the drone deals.
  float Sum(float seconds) {
    blows.clear();
    tank->SetCanShoot(!Drone());
    Pass(seconds);
    tank->SetCanShoot(false);
    return std::accumulate(blows.begin(), blows.end(), 0.0f) / ATTACK;
  }
  // The share of the damage that really costs hit points, averaged over the hits: a blow of 50
  // that takes 35 gives 0.7.
  float LostOf(float damage, int hits) {
    const float before = tank->CurrentHp();
    for (int i = 0; i < hits; ++i) tank->TakeDamage(damage, dummy.Get());
    // One step reads what is left and puts the old hit points back, so the vehicle leaves the
    // measurement as it entered it.
    return (before - std::exchange(tank->unitAttribute.CurrentHp, UnitAttribute(before)).Value()) /
           (damage * static_cast<float>(hits));
  }
  // Strikes 600 times without damage and counts the blows that are reported; the rest were evaded.
  // Rounding to tenths absorbs the luck of the draw, so anything between about 0.45 and 0.55
  // becomes 0.5.
  float ShareEvaded() {
    constexpr int HITS = 600;
    int taken = 0;
    tank->OnTakeDamage.Add(&taken, [&](float, GameUnit&) { ++taken; });
    for (int i = 0; i < HITS; ++i) tank->TakeDamage(0, true);
    // The listener refers to a local variable, so it has to go before this method returns.
    tank->OnTakeDamage.RemoveAll(&taken);
    return std::round((1 - static_cast<float>(taken) / HITS) * 10) / 10;
  }
  // The share of 20 shots whose first blow is critical while the next is plain. With a damage of
  // 60, a first blow of 102 is above 90 and so critical, and a second one below 40.8 counts as
  // plain. Half of the shots are made critical, so that without the substat such pairs do occur.
  // Should a shot land fewer than two blows, at() throws and the test fails.
  float SharePlainJumps() {
    tank->bulletStats.CritDamageRate.SetValueCount(0.5f);
    float plain = 0;
    for (int i = 0; i < 20; ++i) {
      blows.clear();
      Shoot();
      if (blows.at(0) > 1.5f * tank->Damage() && blows.at(1) < 0.4f * blows[0]) plain += 0.05f;
    }
    return plain;
  }
  // Needs a real enemy in place of a target, and looks for the effect among its children before it
  // is taken away. The answer is yes or no, so 1 or 0.
  float ShareStunned() {
    Enemy& soldier = Spawn<Enemy>("Enemies/Rifleman", {0, 1});
    soldier.GoDisable();
    Shoot(0.1f);
    const bool isStunned = soldier.object.GetInChildren<EffectSkill_ShockStrike>();
    soldier.Despawn();
    return isStunned;
  }

  // Gives each measure as a share, 1 being the plain value or the whole. Many measures rely on the
  // state that Bring() left, so it has to be called first.
  float Measure(EMeasure measure) {
    TankStats& stats = tank->tankStats;
    // Every hit is made critical, or a change of critical damage would show only now and then. The
    // setting stays for the rest of the test, so both sides of the comparison have it.
    if (measure == CriticalShot || measure == CriticalHarvest)
      (Drone() ? Drone()->bulletStats.CritDamageRate : tank->bulletStats.CritDamageRate).SetValueCount(1);
    switch (measure) {
      case Shot:
      case CriticalShot:
        return ShotAt(0.9f);
      case FirstShot:
        return ShotAt(1);
      // A fifth lies below the 30 percent that these rows set as their border.
      case ShotAtWounded:
        return ShotAt(0.2f);
      case LateShot:
        return Pass(1.5f), ShotAt(0.9f);
      case Rate:
        // A plain delay of 0.25 seconds gives 1, and a delay of 0.2 gives 1.25, so a shorter delay
        // counts as a higher rate.
        return 0.25f / tank->AttackDelay();
      case Taken:
        return LostOf(50, 1);
      case Evaded:
        return ShareEvaded();
      case Reflected:
        // The vehicle takes a blow of 100, and the first blow that comes back is divided by the
        // same 100. Without reflection the list stays empty and the answer is 0.
        return blows.clear(), LostOf(100, 1), blows.empty() ? 0 : blows[0] / 100;
      case FullHp:
        return tank->HP() / HP;
      case Mended:
        // Takes away the three quarters that Bring() has set, so only what was mended remains.
        return tank->CurrentHp() / HP - 0.75f;
      case Coins:
        return stats.BonusCoin;
      case Revived:
        return stats.Substats_revival.CanRevival() ? stats.Substats_revival.percentHp : 0;
      case PoisonProtection:
        return stats.ReduceEnemyDebuffEffect[EEnemyDebuffEffect::Poision].ValuePercent();
      case FirstBlow:
        // The list is not cleared here, because the blow may already have landed during Bring().
        // The wait leaves time for passives that act at intervals or send something slow; only the
        // first blow counts, however many follow.
        return Pass(3.5f), blows.empty() ? 0 : blows[0] / ATTACK;
      case Harvest:
      case CriticalHarvest:
        return Sum(6);
      case PlainJumps:
        return SharePlainJumps();
      case Stunned:
        return ShareStunned();
    }
    return 0;
  }
  // Rounding to whole hundredths lets the test compare exactly, in spite of small errors in the
  // floats: 1.1999 becomes 120.
  int Hundredths(EMeasure measure) { return static_cast<int>(std::lround(100 * Measure(measure))); }

  engine::Ref<TestTarget> dummy;
  std::vector<float> blows;  // that any of them has taken
};

// Measures without the substat, installs it, and measures again in the state that the row asks
// for. For a row with a condition there is a trial in between, where the condition is not met and
// nothing may have changed.
TEST_P(EverySubstat, ChangesTheFightAsItsSentenceSays) {
  const Row& row = GetParam();
  // Moves the type into a field of its own: INCREASE_ATK{Percent:20} becomes
  // {Type:INCREASE_ATK}{Percent:20}.
  const std::string text = "{Type:" + row.Type() + "}" + row.text.substr(row.Type().size());
  Bring(Always);
  const int without = Hundredths(row.measure);
  Install(text);
  if (row.when != Always) {
    Bring(Always);
    EXPECT_EQ(Hundredths(row.measure), without) << "before its time";
    // The trial itself may fire a shot that hits and so start an effect of 5 seconds; it has to
    // run out before the real measurement.
    Pass(5.1f);
  }
  Bring(row.when);
  const int with = Hundredths(row.measure);
  // Also guards the table itself: a row whose expected figure equals the plain one would prove
  // nothing.
  EXPECT_NE(with, without);
  // In whole numbers: if 205 was measured without it, the border is 2255 / 10 = 225, and 226 is
  // the least that passes.
  if (row.expected == MORE)
    EXPECT_GT(with, without * 11 / 10);
  else
    EXPECT_EQ(with, row.expected);

  // Each type but one must have a sentence for the player, and no brace may be left in it, which
  // would mean a parameter that was not filled in.
  const std::string sentence = SubstatsHelper::GetLocalizationSubstats(text);
  EXPECT_EQ(sentence.empty(), row.Type() == "REDUCE_ENEMY_DEBUFF_EFFECT");
  EXPECT_EQ(sentence.find('{'), std::string::npos) << sentence;
}

// Names within a suite must differ, and some types have several rows, so the index is added.
INSTANTIATE_TEST_SUITE_P(Types, EverySubstat, testing::ValuesIn(ROWS), [](const testing::TestParamInfo<Row>& info) {
  return info.param.Type() + "_" + std::to_string(info.index);
});

// Fails as soon as a type is known to SubstatsHelper but has no row above, so a new type can't go
// untested.
TEST(EverySubstatType, StandsInTheTable) {
  std::set<std::string> tested{"PLAYER_ADD_SKILL"};  // with the skills
  for (const Row& row : ROWS) tested.insert(row.Type());
  for (std::string_view type : SubstatsHelper::Types()) EXPECT_TRUE(tested.contains(std::string(type))) << type;
}

}  // namespace
}  // namespace ZD
