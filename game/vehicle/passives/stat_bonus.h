// More of one of the vehicle's fighting numbers, to be taken back later.
#pragma once

namespace ZD {

class BaseTank;

// The battle's screen has an icon for each.
enum class EStatsTank { Hp, Attack, AttackSpeed, CritDamage, CritRate, DamageReduce, Evasion };

struct StatBonus {
  EStatsTank stat = EStatsTank::Attack;
  float count = 0, percent = 0;  // fractions; only the count of attack and damage reduction is plain
  bool withStrikes = true;       // more attack by percent also raises flames and poison

  void Give(BaseTank& tank) const { Change(tank, 1); }
  void TakeBack(BaseTank& tank) const { Change(tank, -1); }

 private:
  void Change(BaseTank& tank, float sign) const;
  float Shown() const;
};

}  // namespace ZD
