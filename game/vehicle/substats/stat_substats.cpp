// Substats that change numbers and nothing else.
#include "game/data/items/enums.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

using Record = Helper::SubStats;
using Target = SubstatTarget;
using Replaces = SubstatEffect::Replaces;
using SubstatsHelper::Number;
using SubstatsHelper::Share;

// By "Value" and by "Percent", as far as the substat has them.
static void Add(UnitAttribute& attribute, const Record& record) {
  // Value goes in as written and Percent as a fraction: {Value:20}{Percent:50} on a damage of 100
  // gives (100 + 20) * 1.5 = 180. Has makes both optional, so a record with neither changes
  // nothing and isn't reported.
  if (record.Has("Value")) attribute.UpdateValueCount(Number(record, "Value"));
  if (record.Has("Percent")) attribute.UpdateValuePercent(Share(record, "Percent"));
}

// The word under key picks the entry that Add then changes, so a record needs that field besides
// its Value or Percent. E is deduced from the map, which lets enemy types and debuff types share
// this function.
template <class E>
static void AddFor(engine::Map<E, UnitAttribute>& attributes, const Record& record, const char* key) {
  Add(attributes[Utils::ToEnum<E>(record.At(key))], record);
}
static void AddForTwo(engine::Map<EEnemyType, UnitAttribute>& attributes, const Record& record) {
  // All four fields are read before the loop changes anything, so a record whose second pair is
  // broken leaves the first type as it was.
  const std::pair<EEnemyType, float> both[] = {
      {Utils::ToEnum<EEnemyType>(record.At("EnemyType_1")), Share(record, "Percent_1")},
      {Utils::ToEnum<EEnemyType>(record.At("EnemyType_2")), Share(record, "Percent_2")}};
  // Each type gets its own percentage: Air with 10 and boss with 20 add 0.1 and 0.2. If both name
  // the same type, it gets both.
  for (auto [type, percent] : both) attributes[type].UpdateValuePercent(percent);
}

// Constructing an entry registers its function under the names in its first braces, while the
// program's statics are set up. The lambdas must capture nothing, since they are kept as plain
// function pointers. An entry wrapped in Replaces also marks its types as ones of which the last
// substat counts, so its function assigns where the others add.
static const SubstatEffect EFFECTS[] = {
    // The vehicle
    {{"INCREASE_ATK", "ALLHERO_INCREASE_ATK"},
     [](const Record& r, const Target& t) {
       Add(t.vehicle.unitAttribute.Damage, r);
       // The percentage also goes to the bullets, which keep damage bonuses of their own; a Value
       // stays with the vehicle's damage. Has is asked once more because Share requires the field.
       if (r.Has("Percent")) t.bullets.UpdateAttackPercentBonusStats(Share(r, "Percent"));
     }},
    {{"INCREASE_MAX_HP", "ALLHERO_INCREASE_MAX_HP"},
     [](const Record& r, const Target& t) { Add(t.vehicle.unitAttribute.MaxHp, r); }},
    {{"INCREASE_ATTACKSPEED", "ALLHERO_INCREASE_ATTACK_SPEED"},
     [](const Record& r, const Target& t) { t.tank.AttackSpeed.UpdateValuePercent(Share(r, "Percent")); }},
    {{"INCREASE_EVASION"},
     [](const Record& r, const Target& t) { t.tank.Evasion.UpdateValueCount(Share(r, "Value")); }},
    {{"ALLHERO_INCREASE_EVASION"},  // only the count is the chance to evade
     [](const Record& r, const Target& t) { t.tank.Evasion.UpdateValueCount(Share(r, "Percent")); }},
    {{"INCREASE_REDUCE_DAMAGE", "ALLHERO_REDUCE_DAMAGE"},
     [](const Record& r, const Target& t) { Add(t.tank.ReduceDamage, r); }},
    {{"DAMAGE_REFLECT_RECEIVE_DAMAGE"},
     [](const Record& r, const Target& t) { t.tank.damageReflectUnit.UpdateValuePercent(Share(r, "PercentDamage")); }},
    {{"COIN_BONUS"}, [](const Record& r, const Target& t) { t.tank.BonusCoin += Share(r, "Percent"); }},
    {{"REDUCE_DAMAGE_WITH_ENEMY_TYPE"},
     [](const Record& r, const Target& t) { AddFor(t.tank.ReduceDamageEnemyType, r, "EnemyType"); }},
    {{"REDUCE_DAMAGE_WITH_TWO_ENEMY_TYPE"},
     [](const Record& r, const Target& t) { AddForTwo(t.tank.ReduceDamageEnemyType, r); }},
    {{"REDUCE_ENEMY_DEBUFF_EFFECT"},
     [](const Record& r, const Target& t) { AddFor(t.tank.ReduceEnemyDebuffEffect, r, "EnemyDebuffType"); }},
    {{"REVIVAL_CONDITIONAL_DIE"},
     [](const Record& r, const Target& t) {
       // Both are sums of fractions: two substats with {PercentRate:10}{PercentHP:25} give a rate
       // of 0.2 and a percentHp of 0.5.
       t.tank.Substats_revival.rate += Share(r, "PercentRate");
       t.tank.Substats_revival.percentHp += Share(r, "PercentHP");
     }},

    // Its bullets
    {{"INCREASE_CRIT_RATE", "ALLHERO_INCREASE_CRITRATE"},
     [](const Record& r, const Target& t) { t.bullets.CritDamageRate.UpdateValueCount(Share(r, "Value")); }},
    {{"INCREASE_CRIT_DAMAGE", "ALLHERO_INCREASE_CRITDAMAGE"},
     [](const Record& r, const Target& t) { t.bullets.CritDamageChance += Share(r, "Value"); }},
    {{"OVERRIDE_DAMAGE_SAME_TARGET"},
     [](const Record& r, const Target& t) {
       UnitAttribute& more = t.bullets.increase_damage_overide_enemy;
       if (r.Has("Value")) more.UpdateValueCount(Number(r, "Value"));
       // Unlike in Add, the percentage joins the count too: {Value:2}{Percent:50} raises the count
       // by 2.5 and leaves the attribute's percent alone.
       if (r.Has("Percent")) more.UpdateValueCount(Share(r, "Percent"));
     }},
    {{"INCREASE_DAMAGE_WITH_ENEMY_TYPE"},
     [](const Record& r, const Target& t) { AddFor(t.bullets.IncreaseDamageEnemyType, r, "EnemyType"); }},
    {{"INCREASE_DAMAGE_WITH_TWO_ENEMY_TYPE"},
     [](const Record& r, const Target& t) { AddForTwo(t.bullets.IncreaseDamageEnemyType, r); }},
    {{"INCREASE_DAMAGE_CONDITIONAL_ENEMY_FULL_HP"}, Replaces{[](const Record& r, const Target& t) {
       // Assigned as a whole, in keeping with Replaces: after substats with PercentDamage 30 and
       // then 20 the share is 0.2, not 0.5.
       t.bullets.increaseDamage_Conditional_EnemyFullHp = {1, Share(r, "PercentDamage")};
     }}},
    {{"INCREASE_DAMAGE_ENEMY_CONDITION_HP_ENEMY"},
     [](const Record& r, const Target& t) {
       auto& more = t.bullets.increaseDamage_Enemy_ConditionHPEnemy;
       // The condition adds up just as the rate and the damage do: two substats with
       // PercentCondition 20 make it 0.4.
       more.percentCondition += Share(r, "PercentCondition");
       more.percentRate += Share(r, "PercentRate");
       more.percentDamageIncrease += Share(r, "PercentDamage");
     }},
    {{"BLEEDING_HP_ENEMY"},
     [](const Record& r, const Target& t) {
       // The field is called Rate here, not PercentRate, but it is a percentage as well: 5 becomes
       // 0.05.
       t.bullets.bleedingEnemyStats.percentRate += Share(r, "Rate");
       t.bullets.bleedingEnemyStats.percentMinusHp += Share(r, "Percent");
     }},
    {{"ONE_KILL_CONDITIONAL_LESSER_HP"},
     [](const Record& r, const Target& t) {
       t.bullets.killEnemyOneShot.rate += Share(r, "PercentRate");
       // The limit grows with each substat too, so two with PercentEnemyHp 10 make it 0.2.
       t.bullets.killEnemyOneShot.hpLess += Share(r, "PercentEnemyHp");
     }},
    {{"INIT_GUN_MACHINCE_CONDITIONAL_KILL_ENEMY"},
     [](const Record& r, const Target& t) {
       auto& gun = t.bullets.killEnemy_init_machineGun;
       gun.rate += Share(r, "PercentRate");
       // This type spells its field DamagePercent, where its neighbours have PercentDamage; the
       // key must match the record's text.
       gun.percentDamage += Share(r, "DamagePercent");
       // Number, not Share, since a time is no percentage: {Time:4} adds 4, not 0.04.
       gun.timeDespawn += Number(r, "Time");
     }},
    {{"INCREASE_BAZOKA_STATS"},
     [](const Record& r, const Target& t) {
       t.bullets.effectBulletBazoka.increase_range += Share(r, "PercentRange");
       t.bullets.effectBulletBazoka.increase_damage_percent += Share(r, "PercentDamage");
     }},
    {{"BULLET_COME_BACK"},
     [](const Record& r, const Target& t) { t.bullets.PercentDamage_BULLET_COME_BACK += Share(r, "Percent"); }},
    {{"ZIGZAG_SHOCKSTRIKE_FIRSTJUMP"},
     Replaces{[](const Record& r, const Target& t) { t.bullets.zigzagFirstBullet_shockstrike = Share(r, "Percent"); }}},
    {{"ZIGZAG_MAX_JUMP"}, Replaces{[](const Record& r, const Target& t) {
       // The values follow the order of the struct's fields, so the two must change together.
       // Count refuses a fraction such as 2.5 jumps, and as that happens before the assignment,
       // the former stats stay whole.
       t.tank.zigZagWeapon_Stats = {Share(r, "FirstBulletReduceDamage"), Share(r, "BulletReduceDamageAfterJump"),
                                    Share(r, "ReduceRangeAfterJump"), SubstatsHelper::Count(r, "CounterJump")};
     }}},

    // Drones
    {{"INCREASE_DRONE_ATK"},
     [](const Record& r, const Target& t) {
       // No drone is an ordinary case, as when the vehicle itself carries the substat, so it is
       // passed over without a complaint.
       if (t.drone) Add(t.drone->unitAttribute.Damage, r);
     }},
    {{"INCREASE_DRONE_ATTACKSPEED"},
     [](const Record& r, const Target& t) {
       // Each drone effect checks the very pointer it uses, because a target can be filled in with
       // some of the three and not the others.
       if (t.droneStats) t.droneStats->AttackSpeed.UpdateValuePercent(Share(r, "Percent"));
     }},
    {{"INCREASE_DRONE_CRITRATE"},
     [](const Record& r, const Target& t) {
       if (t.droneBullets) t.droneBullets->CritDamageRate.UpdateValueCount(Share(r, "Value"));
     }},
    {{"INCREASE_DRONE_CRITDAMAGE"},
     [](const Record& r, const Target& t) {
       // As with the vehicle's bullets, the CRITDAMAGE types add to CritDamageChance, a plain
       // number, and the CRITRATE types to CritDamageRate, an attribute with a count.
       if (t.droneBullets) t.droneBullets->CritDamageChance += Share(r, "Value");
     }},
    {{"INCREASE_CRITDAMAGE_CRITRATE_DRONE"},
     [](const Record& r, const Target& t) {
       // Both changes go to the drone's bullets, so one check covers them.
       if (!t.droneBullets) return;
       t.droneBullets->CritDamageRate.UpdateValueCount(Share(r, "PercentCritRate"));
       t.droneBullets->CritDamageChance += Share(r, "PercentCritDamage");
     }},
};

}  // namespace ZD
