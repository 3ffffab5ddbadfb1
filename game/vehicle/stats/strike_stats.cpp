#include "game/vehicle/stats/strike_stats.h"

#include "game/core/utils/random_picks.h"
#include "game/units/flying_enemy.h"
#include "game/units/strikes/strikes.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/summon.h"
#include "game/vehicle/turrets/turret.h"

namespace ZD {

using Utils::Chance;

bool PoisonStrike_Stats::CanExcute() const { return Chance(percentExcute); }
bool FlameStrike_Stats::CanExcute() const { return Chance(percentExcute); }
bool ThunderStrike_Stats::CanExcute() const { return Chance(percentExcute); }
bool Terrorist_Stats::CanExcute() const { return Chance(percentExcute); }
bool IceSkill_Stats::CanExcute() const { return Chance(percentRate); }

void IceSkill_Stats::Excute(GameUnit& unit) const {
  if (!CanExcute()) return;
  if (auto* enemy = AsEnemy(&unit)) Strikes::Ice(*enemy, reduceSpeedEnemy, timeExcute);
}

void ShockStrike_Stats::ExcuteEnemy(GameUnit& unit, float chance, float seconds) {
  if (!Chance(chance)) return;
  if (auto* enemy = AsEnemy(&unit)) Strikes::Shock(*enemy, seconds);
}

void Substats_BleedingEnemy::Excute(GameUnit& unit) const {
  if (Chance(percentRate) && AsEnemy(&unit)) Strikes::Bleed(unit, percentMinusHp);
}

void KillEnemy_Init_MachineGun::Excute(GameUnit& fallen) const {
  if (!Chance(rate) || !AsEnemy(&fallen)) return;
  if (dynamic_cast<FlyingEnemy*>(&fallen) || fallen.unitType == EEnemyType::Boss) return;
  if (fallen.Get<Dont_ExcuteSubstats_InitTower>()) return;
  Summon<Substats_Locot>("Lo Cot", fallen.transform.Position()).Init(*BaseTank::Current());
}

void KillEnemy_OneShot::Excute(GameUnit& target) const {
  if (rate <= 0 || (target.IsEnemy() && target.unitType == EEnemyType::Boss)) return;
  if (target.CurrentHp() > target.HP() * hpLess) return;
  // Rarer than the other chances: the weight against it is a hundredfold.
  if (Utils::Random_Conditional((1 - rate) * 100, rate)) target.TakeDamage(target.CurrentHp(), nullptr);
}

float Substats_IncreaseDamage_Enemy_ConditionHPEnemy::GetValueIncrease(const GameUnit& unit,
                                                                       float currentDamage) const {
  const bool counts =
      unit.unitType != EEnemyType::None && unit.unitType != EEnemyType::Boss && unit.unitType != EEnemyType::Animal;
  if (percentCondition <= 0 || !counts || !unit.IsAlive() || unit.CurrentHp() > unit.HP() * percentCondition) return 0;
  return Chance(percentRate) ? percentDamageIncrease * currentDamage : 0;
}

void Substats_IncreaseValue::Excute(float& value) const {
  // Certain at 1, which is all that substats give; far rarer than the other chances below that.
  if (Utils::Random_Conditional(100 - 100 * percentRate, percentRate)) value += value * percentIncrease;
}

void SubStats_RecoverHp_EnemyDie::Excute(GameUnit& source) const {
  if (Chance(percent)) source.AddCurrentHp(hpAdded * source.HP());
}

void SubStats_Damage_Shell::Excute(GameUnit& source, float value) const {
  if (Chance(percentExcute)) source.AddCurrentHp(percentDamage * value);
}

}  // namespace ZD
