#include "game/vehicle/tank_item_booster.h"

#include <utility>

#include "engine/time/clock.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/shield_hp_tank.h"

namespace ZD {

static const engine::Registered<TankItemBooster> registered;

void TankItemBooster::BossterVariable::SetValue(UnitAttribute& stat, float percent, float seconds) {
  timeExcute = seconds;
  if (!IsDone()) return;
  boosted = &stat;
  value_added = percent;
  stat.UpdateValuePercent(percent);
}

void TankItemBooster::BossterVariable::MinusTime(float seconds) {
  timeExcute -= seconds;
  if (timeExcute <= 0) End();
}

void TankItemBooster::BossterVariable::End() {
  if (!IsDone()) std::exchange(boosted, nullptr)->UpdateValuePercent(-value_added);
}

void TankItemBooster::Fields(engine::FieldList& f) { f.Required("baseTank", baseTank); }

void TankItemBooster::UpdateDamage_Percent(float percent, float seconds) {
  damagePercent.SetValue(baseTank->unitAttribute.Damage, percent, seconds);
}

void TankItemBooster::UpdateAttackSpeed_Percent(float percent, float seconds) {
  attackSpeedPercent.SetValue(baseTank->tankStats.AttackSpeed, percent, seconds);
}

void TankItemBooster::RemoveItem() {
  damagePercent.End();
  attackSpeedPercent.End();
}

void TankItemBooster::InitShield(ShieldHpTank& shield, float hp) {
  if (HasShield())
    currentShieldTank->SetHp(hp);
  else
    currentShieldTank = shield;
}

bool TankItemBooster::HasShield() const { return currentShieldTank && currentShieldTank->IsAlive(); }

void TankItemBooster::OnFrame() {
  damagePercent.MinusTime(engine::DeltaTime());
  attackSpeedPercent.MinusTime(engine::DeltaTime());
}

void TankItemBooster::OnDisabled() {
  RemoveItem();
  Instance = nullptr;
}

}  // namespace ZD
