/*
 * Fires one shell and lets a tween carry it along the line from the weapon to its muzzle, eased by
 * animationCurveWave. Arriving ends the shell's way.
 */
#include "game/enemy/weapons/patterns/bazooka_v2_static.h"

#include "engine/time/tween.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

static const engine::Registered<BazookaV2Static> registered;

constexpr float LONGEST_WAY = 20;

void BazookaV2Static::Fields(engine::FieldList& f) {
  SingleShotWeapon::Fields(f);
  f("animationCurveWave", animationCurveWave);
}

void BazookaV2Static::Attack() {
  const engine::Vec2 muzzle = Muzzle(), way = (muzzle - engine::Vec2(transform.Position())).Normalized();
  Bullet& shell = SpawnBullet(muzzle, FiringAngle());
  TellWhenFar(shell);
  // The way is counted from the muzzle, so the shell arrives LONGEST_WAY beyond it, however long
  // the tube is.
  engine::MoveTo(shell.transform, muzzle + way * LONGEST_WAY, engine::AtSpeed(bulletSpeed))
      .Ease(animationCurveWave)
      .OnComplete({&shell, [&shell] { shell.EndWay(); }});
}

}  // namespace ZD
