/*
 * Fires one bullet from Muzzle() at FiringAngle(), with the start and end events around it in the
 * same call. Subclasses can move the muzzle by overriding Muzzle().
 */
#include "game/enemy/weapons/patterns/single_shot_weapon.h"

#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<SingleShotWeapon> registered;

void SingleShotWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("Offset", Offset)("useParentRotation", useParentRotation);
}

void SingleShotWeapon::Attack() {
  OnStartAttack.Raise(*this);
  Fire(Muzzle(), bulletSpeed, FiringAngle());
  OnEndAttack.Raise(*this);
}

}  // namespace ZD
