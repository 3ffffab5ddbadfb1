// What the player's bullets do besides their damage. One record belongs to the vehicle, one to each drone.
#pragma once

#include "engine/core/map.h"
#include "game/units/unit_attribute.h"
#include "game/units/unit_types.h"
#include "game/vehicle/stats/strike_stats.h"

namespace ZD {

// What all of the player's bullets can do. Their two names for critical hits stand the wrong way round.
struct CommonBulletStats {
  UnitAttribute CritDamageRate{0.03f};  // the chance of one
  float CritDamageChance = 0.7f;        // how much stronger it is
  PoisonStrike_Stats stats_poison_strike;
  FlameStrike_Stats stats_flame_strike;
  Terrorist_Stats stats_terrorist;
  IceSkill_Stats iceSkill_Stats;

  // What raises the attack by a part raises what poison and flames do.
  void UpdateAttackPercentBonusStats(float percent) {
    stats_poison_strike.damageBonus += percent;
    stats_flame_strike.damageBonus += percent;
  }
};

struct DroneBulletStats : CommonBulletStats {
  DroneBulletStats() { CritDamageRate.SetMaxValue(0.8f); }
};

struct BulletStats : CommonBulletStats {
  UnitAttribute increase_damage_overide_enemy;  // for each further hit of the same enemy
  engine::Map<EEnemyType, UnitAttribute> IncreaseDamageEnemyType;
  ThunderStrike_Stats stats_thunder_strike;
  PiercingShot_Stats stats_piercing_shot;
  ShockStrike_Stats shockStrike_Stats;
  EffectBulletBazokaStats effectBulletBazoka;
  Substats_BleedingEnemy bleedingEnemyStats;
  Substats_IncreaseDamage_Enemy_ConditionHPEnemy increaseDamage_Enemy_ConditionHPEnemy;
  Substats_IncreaseValue increaseDamage_Conditional_EnemyFullHp;
  SubStats_RecoverHp_EnemyDie subStats_RecoverHp_EnemyDie;
  SubStats_Damage_Shell damage_Shell;
  KillEnemy_Init_MachineGun killEnemy_init_machineGun;
  KillEnemy_OneShot killEnemyOneShot;
  float PercentDamage_BULLET_COME_BACK = 0;
  float zigzagFirstBullet_shockstrike = 0;
};

}  // namespace ZD
