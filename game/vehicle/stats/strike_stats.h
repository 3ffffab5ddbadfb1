// Effects that skills and equipment add to the player's bullets. Chances and shares are fractions, times seconds; an
// effect whose chance is 0 does nothing. Set and Setup replace numbers, Update adds to them.
#pragma once

namespace ZD {

class GameUnit;

struct PoisonStrike_Stats {
  float percentExcute = 0;  // the chance of a hit
  float damagePercent = 0, damageBonus = 0;
  float timeInterval = 0, timeExcute = 0;
  void SetValue(float chance, float share, float interval, float seconds) {
    *this = {chance, share, damageBonus, interval, seconds};
  }
  void UpdateValue(float chance, float share) {
    SetValue(percentExcute + chance, damagePercent + share, timeInterval, timeExcute);
  }
  bool CanExcute() const;
};

struct FlameStrike_Stats {
  float percentExcute = 0;
  float damagePercent = 0, damageBonus = 0;
  float intervalExcute = 0, timeExcute = 0;
  void SetValue(float chance, float share, float interval, float seconds) {
    *this = {chance, share, damageBonus, interval, seconds};
  }
  void UpdateValue(float chance, float share, float interval, float seconds) {
    SetValue(percentExcute + chance, damagePercent + share, intervalExcute + interval, timeExcute + seconds);
  }
  bool CanExcute() const;
};

struct ThunderStrike_Stats {
  float percentExcute = 0;
  float damage = 0;  // of the hit's
  float damageAffectRange = 0;
  int maxTarget = 0;
  void SetValue(float chance, float share, float range, int targets) { *this = {chance, share, range, targets}; }
  void UpdateValue(float chance, float share, float range) {
    SetValue(percentExcute + chance, damage + share, damageAffectRange + range, maxTarget);
  }
  bool CanExcute() const;
};

struct PiercingShot_Stats {
  int piercingNum = 0;     // units that a bullet goes through
  float reduceDamage = 0;  // at each
  void SetValue(int units, float share) { *this = {units, share}; }
  void UpdateValue(int units, float share) { SetValue(piercingNum + units, reduceDamage + share); }
};

// Shrapnel from an enemy that the hit has felled.
struct Terrorist_Stats {
  float percentExcute = 0;
  float damageAffect = 0, damageAffectRange = 0;
  void SetValue(float chance, float share, float range) { *this = {chance, share, range}; }
  bool CanExcute() const;
};

struct IceSkill_Stats {
  float percentRate = 0, timeExcute = 0;
  float reduceSpeedEnemy = 0, reduceSpeedBoss = 0;  // the first counts for bosses too
  void Setup(float chance, float enemy, float boss, float seconds) { *this = {chance, seconds, enemy, boss}; }
  void Update(float chance, float enemy, float boss, float seconds) {
    Setup(percentRate + chance, reduceSpeedEnemy + enemy, reduceSpeedBoss + boss, timeExcute + seconds);
  }
  bool CanExcute() const;
  void Excute(GameUnit& unit) const;  // may slow it, if it is an enemy
};

struct ShockStrike_Stats {
  float percentRateEnemy = 0, percentRateBoss = 0;  // the first counts for bosses too
  float timeExcute = 0;
  void Setup(float enemy, float boss, float seconds) { *this = {enemy, boss, seconds}; }
  void Update(float enemy, float boss, float seconds) {
    Setup(percentRateEnemy + enemy, percentRateBoss + boss, timeExcute + seconds);
  }
  // Each may stun it, if it is an enemy.
  void Excute(GameUnit& unit) const { ExcuteEnemy(unit, percentRateEnemy, timeExcute); }
  void ExcuteAddBonus(GameUnit& unit, float percentBonus, float timeBonus) const {
    ExcuteEnemy(unit, percentRateEnemy + percentBonus, timeExcute + timeBonus);
  }
  static void ExcuteEnemy(GameUnit& unit, float chance, float seconds);
};

// A gun of the player's where an enemy fell.
struct KillEnemy_Init_MachineGun {
  float rate = 0, percentDamage = 0, timeDespawn = 0;
  void Excute(GameUnit& fallen) const;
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
  void Excute(GameUnit& unit) const;  // may make it bleed, if it is an enemy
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
