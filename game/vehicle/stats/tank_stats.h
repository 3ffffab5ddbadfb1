// The vehicle's numbers beyond what every unit has.
#pragma once

#include <algorithm>

#include "engine/core/map.h"
#include "engine/core/ref.h"
#include "game/units/unit_attribute.h"
#include "game/units/unit_types.h"

namespace ZD {

enum class EEnemyDebuffEffect { Poision };

class BaseTank;
class GameUnit;
enum class EStatsTank;

// A bonus that grows as the vehicle loses hit points. It does nothing until a skill gives it numbers.
class LostHpBonus : public UnitAttribute {
 public:
  // So much more for each such share of the hit points that is lost, up to the most.
  void UpdateValue(float valueBonus, float percentConditional, float most);
  float TotalValue() const { return cachedValue; }  // what it gives now
  void Excute(BaseTank& tank, float lostHp);
  void Reset(BaseTank& tank);

 protected:
  explicit LostHpBonus(EStatsTank raised) : raised(raised) {}

 private:
  void Become(BaseTank& tank, float total);
  EStatsTank raised;
  float PercentHpConditional = 0, maxPercent = 0, cachedValue = 0;
};
struct UnitAttribute_Rage : LostHpBonus {  // attack
  UnitAttribute_Rage();
};
struct UnitAttribute_Berserker : LostHpBonus {  // attack speed
  UnitAttribute_Berserker();
};

struct Guardian_Stats {
  float timeCooldown = 0, timeBlockDamage = 0, percentBlockDamage = 0;
  engine::LifeRef<GameUnit> cachedEffect;  // its shield
  void SetValue(float cooldown, float seconds, float share) { *this = {cooldown, seconds, share, cachedEffect}; }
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

// A chance to raise a shield around the battle's vehicle, also beside one that is up.
struct ShieldTank_Hp {
  float rate = 0, percentHp = 0;  // of the vehicle's
  engine::LifeRef<GameUnit> shield;
  void Excute();
  bool IsExcuting() const;
};

// More attack, once, for a vehicle whose bullets carry thunder, poison or flames.
struct IncreaseDamage_FollowElementSkill {
  float ValuePercent = 0;
  bool isExcute = false;
  void Excute();
};

// A chance that a hit takes a share of its target's full hit points.
struct Substats_DamageBroken {
  float percentExcute = 0, percenHpEnemy = 0, percentHpBoss = 0;
  void Excute(GameUnit& target) const;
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
