// Effects that skills and equipment add to the player's bullets. Chances and shares are fractions, times seconds; an
// effect whose chance is 0 does nothing.
#pragma once

namespace ZD {

class GameUnit;

struct PoisonStrike_Stats {
  float percentExcute = 0;  // the chance of a hit
  float damagePercent = 0, damageValue = 0, damageBonus = 0;
  float timeInterval = 0, timeExcute = 0;
  bool CanExcute() const;
};

struct FlameStrike_Stats {
  float percentExcute = 0;
  float damagePercent = 0, currentDamage = 0, damageBonus = 0;
  float intervalExcute = 0, timeExcute = 0;
  bool CanExcute() const;
};

struct ThunderStrike_Stats {
  float percentExcute = 0;
  float damage = 0, currentDamge = 0, damageAffectRange = 0;
  int maxTarget = 0;
  bool CanExcute() const;
};

struct PiercingShot_Stats {
  int piercingNum = 0;     // units that a bullet goes through
  float reduceDamage = 0;  // at each
};

// An explosion where it hits.
struct Terrorist_Stats {
  float percentExcute = 0;
  float damageAffect = 0, currentDamage = 0, damageAffectRange = 0;
  bool CanExcute() const;
};

struct IceSkill_Stats {
  float percentRate = 0, timeExcute = 0;
  float reduceSpeedEnemy = 0, reduceSpeedBoss = 0;
  bool CanExcute() const;
};

struct ShockStrike_Stats {
  float percentRateEnemy = 0, percentRateBoss = 0, timeExcute = 0;
};

// A gun of the player's where an enemy fell.
struct KillEnemy_Init_MachineGun {
  float rate = 0, percentDamage = 0, timeDespawn = 0;
};

struct KillEnemy_OneShot {
  float rate = 0;
  float hpLess = 0;  // of its hit points, or less
  void Excute(GameUnit& target) const;
};

struct EffectBulletBazokaStats {
  float increase_range = 0, increase_damage_percent = 0;
};

struct Substats_BleedingEnemy {
  float percentRate = 0, percentMinusHp = 0;
};

struct Substats_IncreaseDamage_Enemy_ConditionHPEnemy {
  float percentCondition = 0;  // of the enemy's hit points, or less
  float percentRate = 0, percentDamageIncrease = 0;
  float GetValueIncrease(const GameUnit& unit, float currentDamage) const;  // what comes to the damage
};

struct Substats_IncreaseValue {
  float percentRate = 0, percentIncrease = 0;
  void Excute(float& value) const;
};

// Heals the shooter.
struct SubStats_RecoverHp_EnemyDie {
  float percent = 0;
  float hpAdded = 0;  // of the full hit points
  bool CanReceive() const { return percent > 0; }
  void Excute(GameUnit& source) const;
};
struct SubStats_Damage_Shell {
  float percentExcute = 0;
  float percentDamage = 0;  // of the value given
  bool CanReceive() const { return percentExcute > 0; }
  void Excute(GameUnit& source, float value) const;
};

}  // namespace ZD
