#include "game/vehicle/passives/stat_bonus.h"

#include "game/battle_ui/ui_game_play.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static UnitAttribute* AttributeOf(BaseTank& tank, EStatsTank stat) {
  switch (stat) {
    case EStatsTank::Hp:
      return &tank.unitAttribute.MaxHp;
    case EStatsTank::Attack:
      return &tank.unitAttribute.Damage;
    case EStatsTank::AttackSpeed:
      return &tank.tankStats.AttackSpeed;
    case EStatsTank::CritRate:
      return &tank.bulletStats.CritDamageRate;
    case EStatsTank::DamageReduce:
      return &tank.tankStats.ReduceDamage;
    case EStatsTank::Evasion:
      return &tank.tankStats.Evasion;
    case EStatsTank::CritDamage:
      return nullptr;
  }
  return nullptr;
}

void StatBonus::Change(BaseTank& tank, float sign) const {
  if (UnitAttribute* attribute = AttributeOf(tank, stat)) {
    attribute->UpdateValueCount(sign * count);
    attribute->UpdateValuePercent(sign * percent);
  } else {
    tank.bulletStats.CritDamageChance += sign * count;
  }
  if (stat == EStatsTank::Attack && withStrikes) tank.UpdateAttackPercentBonusStats(sign * percent);
  if (UIGamePlay::Instance && Shown() != 0) UIGamePlay::Instance->UpdateIconStats(stat, sign * Shown());
}

// The icons tell percentages, of which plain points are none.
float StatBonus::Shown() const {
  if (stat == EStatsTank::CritRate) return count * (1 + percent);
  return stat == EStatsTank::CritDamage || stat == EStatsTank::Evasion ? count : percent;
}

}  // namespace ZD
