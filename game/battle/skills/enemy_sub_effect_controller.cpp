/*
 * Turns hits on the vehicle into a chance of poison. SetTank subscribes to the current vehicle,
 * and it has to run first, as the checks read their protection from that vehicle. A hit then
 * passes from the damage handler to CheckPoision, which finds a row by the attacker's key, rolls
 * its chance, starts the ticking damage and shows the debuff for as long.
 */
#include "game/battle/skills/enemy_sub_effect_controller.h"

#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/ui_enemy_sub_effect_controller.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/core/utils/random_picks.h"
#include "game/units/strikes/strikes.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

Table<EnemySubEffectData> Tables::subEffectData("subEffectData");

static const engine::Registered<EnemySubEffectController> registered;

void EnemyPoisionEffect::Fields(engine::FieldList& f) {
  f("RateExcute", RateExcute)("PercentDamage", PercentDamage)("Duration", Duration)("DamageInterval", DamageInterval);
}

void EnemySubEffectData::Fields(engine::FieldList& f) { f("dictPoisionEffect", dictPoisionEffect); }

// The first one keeps the place; a later one doesn't displace it while it is set.
void EnemySubEffectController::OnCreated() {
  if (!Instance) Instance = this;
}

// Does nothing without a battle UI, so the poison itself doesn't depend on there being one.
static void ShowPoison(float seconds) {
  if (UIGameplayManager::Instance) UIGameplayManager::Instance->GetUIDebuff()->SetPoision(seconds);
}

// Leaves early for a vehicle that it already knows: adding the handlers twice would roll for
// poison twice on each hit.
void EnemySubEffectController::SetTank() {
  if (tank == GameplayManager::Instance->CurrenTank()) return;
  tank = GameplayManager::Instance->CurrenTank();
  tank->EventReceiveDamage.Add(this, &EnemySubEffectController::OnTankTakeDamage);
  tank->OnUnitDie.Add(this, [](GameUnit&) { ShowPoison(0); });
}

// The prefixes keep the three numberings apart: enemy 2 is EN_2 and boss 2 is BO_2, though the
// number is the same.
static std::string KeyOf(const GameUnit& unit) {
  switch (unit.InforType) {
    case EInforTypeChoice::ENEMY:
      return "EN_" + std::to_string(unit.idEnemy);
    case EInforTypeChoice::OTHER:
      return "OT_" + std::to_string(unit.idOther);
    case EInforTypeChoice::BOSS:
      return "BO_" + std::to_string(unit.idBoss);
    default:
      return "";
  }
}

void EnemySubEffectController::OnTankTakeDamage(GameUnit* source, float damage, bool checkPoison) {
  if (source && checkPoison && tank->IsAlive()) CheckPoision(KeyOf(*source), damage);
}

void EnemySubEffectController::CheckPoision(const std::string& key, float damage) {
  const EnemyPoisionEffect* poison = Tables::subEffectData->dictPoisionEffect.Find(key);
  if (!poison || !CanExcute(EEnemyDebuffEffect::Poision, poison->RateExcute)) return;
  // PercentDamage is a fraction, unlike RateExcute: a hit of 100 at 0.3 gives ticks of 30 before
  // protection.
  const float tick = CaCulateDamage(EEnemyDebuffEffect::Poision, poison->PercentDamage * damage);
  Strikes::PoisonVehicle(*tank, tick, poison->DamageInterval, poison->Duration);
  ShowPoison(poison->Duration);
}

// A protection of 20 % takes 20 points from the chance.
bool EnemySubEffectController::CanExcute(EEnemyDebuffEffect type, float chance) const {
  // Here the protection is a fraction, so the chance is brought to the same scale: 50 against 0.2
  // rolls at 0.5 - 0.2 = 0.3.
  const UnitAttribute* protection = tank->tankStats.ReduceEnemyDebuffEffect.Find(type);
  return Utils::Chance(chance / 100 - (protection ? protection->ValuePercent() : 0));
}

float EnemySubEffectController::CaCulateDamage(EEnemyDebuffEffect type, float damage) const {
  const UnitAttribute* protection = tank->tankStats.ReduceEnemyDebuffEffect.Find(type);
  // Both parts come off the full damage: 30 with 0.1 and 5 loses 3 + 5 and leaves 22. The floor
  // below keeps a large fixed part from making the damage negative.
  if (protection) damage -= damage * protection->ValuePercent() + protection->ValueCount();
  return std::max(damage, 0.0f);
}

}  // namespace ZD
