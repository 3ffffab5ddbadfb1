/*
 * Draws a line from StarTransform to the target while an attack is announced; the shot itself is
 * inherited.
 */
#include "game/enemy/weapons/patterns/sniper_weapon.h"

#include "engine/core/object.h"
#include "engine/render/line.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<SniperWeapon> registered;

void SniperWeapon::Fields(engine::FieldList& f) {
  SingleShotWeapon::Fields(f);
  f("StarTransform", StarTransform)("LaserRenderer", LaserRenderer);
}

void SniperWeapon::AttackWarning(bool show) {
  SingleShotWeapon::AttackWarning(show);
  // Aims before the line is shown, so it doesn't appear at its old place.
  if (show) Aim();
  LaserRenderer->object.SetActive(show);
}

void SniperWeapon::OnLateFrame() {
  // Once the owner is no longer alert, the line stays where it last pointed.
  if (LaserRenderer->object.IsActiveInScene() && Owner && Owner->IsAlert) Aim();
}

void SniperWeapon::Aim() {
  if (const engine::Object* target = OwnerTarget())
    LaserRenderer->points = {StarTransform->transform.Position(), target->transform.Position()};
}

}  // namespace ZD
