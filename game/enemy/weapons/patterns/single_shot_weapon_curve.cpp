/*
 * Raises OnStartAttack at once, but spawns the bullet a frame later in a routine and hands it to
 * Glide. Position and direction are read then, after any turn made meanwhile.
 */
#include "game/enemy/weapons/patterns/single_shot_weapon_curve.h"

#include "game/enemy/bullets/glide.h"

namespace ZD {

static const engine::Registered<SingleShotWeaponCurve> registered;

void SingleShotWeaponCurve::Attack() {
  OnStartAttack.Raise(*this);
  Run(Fire());
}

void SingleShotWeaponCurve::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("tweenCurve", tweenCurve);
}

engine::Routine SingleShotWeaponCurve::Fire() {
  co_await engine::NextFrame();
  engine::PlayOnce(gunSfx);
  Glide(SpawnBullet(transform.Position()), transform.Right() * MaxDistance, bulletSpeed, tweenCurve);
}

}  // namespace ZD
