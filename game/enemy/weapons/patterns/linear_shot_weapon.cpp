/*
 * Spawns one bullet at Offset and has a tween move it REACH further, eased by animationCurveWave.
 * The line runs from the weapon through the muzzle, so Offset decides the direction.
 */
#include "game/enemy/weapons/patterns/linear_shot_weapon.h"

#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

static const engine::Registered<LinearShotWeapon> registered;

static constexpr float REACH = 20;

void LinearShotWeapon::Fields(engine::FieldList& f) {
  SingleShotWeapon::Fields(f);
  f("animationCurveWave", animationCurveWave);
}

void LinearShotWeapon::Attack() {
  OnStartAttack.Raise(*this);
  const engine::Vec3 muzzle = transform.ToWorld(Offset);
  Bullet& bullet = SpawnBullet(muzzle, FiringAngle());
  TellWhenFar(bullet);
  const engine::Vec3 way = (muzzle - transform.Position()).Normalized() * REACH;
  engine::MoveTo(bullet.transform, muzzle + way, engine::AtSpeed(bulletSpeed))
      .Ease(animationCurveWave)
      .OnComplete({&bullet, [&bullet] { bullet.OnFar(); }});
  // Both events go out in the same call as the shot, while the bullet is still on its way.
  OnShot.Raise(bullet);
  OnEndAttack.Raise(*this);
}

}  // namespace ZD
