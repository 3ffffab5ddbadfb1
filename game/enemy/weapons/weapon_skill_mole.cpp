/*
 * Runs a mole's attack as one timed routine. Attack turns the body's collider on and starts
 * Strike, which waits, shows the blow, hurts the units in the circle, plays the burst and burrows
 * again. With the default times the damage falls 1.1 seconds after Attack, the mole is down at 2,
 * and its collider goes off at 2.3.
 */
#include "game/enemy/weapons/weapon_skill_mole.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"
#include "game/units/looks/icon_controller.h"

namespace ZD {

static const engine::Registered<WeaponSkillMole> registered;

void WeaponSkillMole::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("IconController", IconController).Required("ColliderShot", ColliderShot);
  f("FXElectric", FXElectric)("RadiusElectric", RadiusElectric)("layer", layer);
  f("TimeDelayRiseToAttack", TimeDelayRiseToAttack)("TimeEffect", TimeEffect)("TimeDelayExplode", TimeDelayExplode);
}

// Each of its lives begins under the ground.
void WeaponSkillMole::OnEnabled() {
  Weapon::OnEnabled();
  IconController->Show(BURROWED);
  ColliderShot->SetEnabled(false);
}

void WeaponSkillMole::Attack() {
  ColliderShot->SetEnabled(true);
  if (IconController->StatusAnim == BURROWED) Show(RISING);
  Run(Strike());
}

void WeaponSkillMole::Stop() {
  Weapon::Stop();
  // Ends a Strike that is still waiting, so its damage does not fall after the stop.
  StopRoutines();
  Show(BURROWED);
}

engine::Routine WeaponSkillMole::Strike() {
  co_await engine::Seconds(TimeDelayRiseToAttack);
  Show(STRIKING);
  co_await engine::Seconds(TimeEffect);
  HurtAround();
  const engine::LifeRef<engine::Object> burst = PlayFxNew();
  OnEndAttack.Raise(*this);
  // TimeDelayExplode counts from the blow and already contains TimeEffect: 1 less 0.1 leaves 0.9
  // seconds.
  co_await engine::Seconds(TimeDelayExplode - TimeEffect);
  IconController->Show(BURROWED);
  Utils::Despawn(burst.Get());
  // The body can still be hit for this moment, while the picture digs in.
  co_await engine::Seconds(0.3f);
  ColliderShot->SetEnabled(false);
}

void WeaponSkillMole::HurtAround() {
  for (engine::Collider* collider : engine::InCircle(transform.Position(), RadiusElectric, layer)) {
    auto* unit = collider->Get<GameUnit>();
    if (!unit) continue;
    if (BattleTargets::Current().Vehicle == unit)
      unit->TakeDamage(damage, Owner.Get());
    else
      unit->TakeDamage(damage, true);
  }
}

engine::Object* WeaponSkillMole::PlayFxNew() {
  return FXElectric ? &Utils::Spawn(*FXElectric, transform.Position()).object : nullptr;
}

// Leaves a picture that is already up alone, so Stop on a burrowed mole asks for nothing new.
void WeaponSkillMole::Show(int status) {
  if (IconController->StatusAnim != status) IconController->Show(status);
}

}  // namespace ZD
