/*
 * Feeds the benefits of the player's VIP level into the profile's totals and into a tank's battle
 * stats. Both functions are registered by the static objects at the end and read the level when
 * they are called, so nothing here stores a bonus.
 */
#include "game/shop/vip/vip_benefit.h"

#include "game/profile/player_totals.h"
#include "game/shop/vip/data_vip.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/tank_stats_sources.h"

namespace ZD {

// Worked out from the points on each call, so a new level counts as soon as the points do.
int VipBenefits::GetVip() { return Tables::dataVip->GetCurrentVip(GetPoint()); }
float VipBenefits::GetValueBonus(TypeVipBenefit kind) { return Tables::dataVip->GetValueBenefit(kind, GetVip()); }

static void AddToTotals(PlayerTotals& totals) {
  // Flat amounts and fractions go to separate fields; a 5 % bonus adds 0.05 to the latter.
  totals.atk += VipBenefits::GetATKBonus();
  totals.hp += VipBenefits::GetHPBonus();
  totals.atkPercent += VipBenefits::GetATKPercentBonus();
  totals.hpPercent += VipBenefits::GetHPPercentBonus();
}

static void LoadVip(BaseTank& tank) {
  // The percent updates take fractions such as 0.05, the count updates of health and damage take
  // plain amounts.
  tank.unitAttribute.MaxHp.UpdateValuePercent(VipBenefits::GetHPPercentBonus());
  tank.unitAttribute.MaxHp.UpdateValueCount(VipBenefits::GetHPBonus());
  tank.unitAttribute.Damage.UpdateValuePercent(VipBenefits::GetATKPercentBonus());
  tank.unitAttribute.Damage.UpdateValueCount(VipBenefits::GetATKBonus());
  tank.tankStats.AttackSpeed.UpdateValuePercent(VipBenefits::GetATKSpeedPercentBonus());
  tank.tankStats.Evasion.UpdateValueCount(VipBenefits::GetEvasionPercentBonus());
  tank.bulletStats.CritDamageRate.UpdateValueCount(VipBenefits::GetCritRatePercentBonus());
  tank.bulletStats.CritDamageChance += VipBenefits::GetCritDMGPercentBonus();
  tank.tankStats.ReduceDamage.UpdateValuePercent(VipBenefits::GetReduceDMGPercentBonus());
  tank.tankStats.damageReflectUnit.UpdateValuePercent(VipBenefits::GetReflectDMGPercentBonus());
}

static const TotalsPart totals(AddToTotals);
static const TankStatsSource inBattle("Vip", LoadVip);

}  // namespace ZD
