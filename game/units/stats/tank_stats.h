// The vehicle's numbers beyond what every unit has.
#pragma once

#include <algorithm>

#include "engine/core/map.h"
#include "game/units/unit_attribute.h"
#include "game/units/unit_types.h"

namespace ZD {

enum class EEnemyDebuffEffect { Poision };

// A bonus that grows as the vehicle loses hit points: the value of the attribute for each lost share.
struct LostHpBonus : UnitAttribute {
  float PercentHpConditional = 0;  // the share that earns one step
  float cachedValue = 0;           // what it gives now
  float maxPercent = 0;
};
struct UnitAttribute_Rage : LostHpBonus {};       // damage
struct UnitAttribute_Berserker : LostHpBonus {};  // attack speed

struct Guardian_Stats {
  float timeCooldown = 0, timeBlockDamage = 0, percentBlockDamage = 0;
};

struct ZigZagWeapon_Stats {
  float firstReduceDamage = 0, damageReduceAfterJump = 0, reduceRangeAfterJump = 0;
  int maxCounterJump = 0;
};

// Brings the vehicle back once in a battle.
struct Substats_RevivalPlayer {
  float rate = 0, percentHp = 0;
  bool isExcute = false;
  bool CanRevival() const;
  void ExcuteRevival() {
    rate = 0;
    isExcute = true;
  }
};

struct TankStats {
  UnitAttribute AttackSpeed, AttackRange;
  UnitAttribute Evasion{0, 0, 0.8f}, ReduceDamage{0, 0, 0.8f};  // fractions
  UnitAttribute damageReflectUnit;                              // of each hit, back to who dealt it
  engine::Map<EEnemyType, UnitAttribute> ReduceDamageEnemyType;
  engine::Map<EEnemyDebuffEffect, UnitAttribute> ReduceEnemyDebuffEffect;
  float BonusCoin = 0;
  float TalentIncreaseValue_UseSkill_AddHp = 0;  // what healing skills give more
  float captainSKillCooldown = 0;                // how much shorter; at most half counts
  float SkillCaptainCooldown() const { return std::min(captainSKillCooldown, 0.5f); }

  UnitAttribute_Rage UnitStats_Rage;
  UnitAttribute_Berserker UnitStats_Berserker;
  Substats_RevivalPlayer Substats_revival;
  Guardian_Stats skillGuardianStats;
  ZigZagWeapon_Stats zigZagWeapon_Stats;
};

struct DroneStats {
  UnitAttribute AttackSpeed;
};

}  // namespace ZD
