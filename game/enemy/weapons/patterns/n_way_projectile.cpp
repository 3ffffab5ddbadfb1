/*
 * Starts a routine for each fan at once and has each wait for its turn. The rows share no state,
 * only the start times worked out in Attack.
 */
#include "game/enemy/weapons/patterns/n_way_projectile.h"

#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<NWayProjectile> registered;

void NWayProjectile::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("UseParentRotation", UseParentRotation)("rowWay", rowWay)("numWay", numWay)("timeBetweenWay", timeBetweenWay);
  f("angleBetweenBullet", angleBetweenBullet)("timeBetweenBullet", timeBetweenBullet);
}

void NWayProjectile::Attack() {
  OnStartAttack.Raise(*this);
  // With 5 bullets 0.2 apart and 0.1 between fans this is 1.1, so the rows begin at 0, 1.1 and 2.2
  // seconds.
  const float length = timeBetweenWay + timeBetweenBullet * static_cast<float>(numWay);
  for (int row = 0; row < rowWay; ++row) Run(FireRow(length * static_cast<float>(row)));
  // Raised once the rows are started, not when the last bullet has left.
  OnEndAttack.Raise(*this);
}

engine::Routine NWayProjectile::FireRow(float delay) {
  if (delay > 0) co_await engine::Seconds(delay);
  // Read after the wait, so a later fan looks where the weapon faces by then, but keeps that for
  // its whole row.
  const float middle = FanMiddle(UseParentRotation ? SkillFacing() : -angle, numWay, angleBetweenBullet);
  const engine::Vec3 muzzle = transform.Position();
  for (int i = 0; i < numWay; ++i) {
    Fire(muzzle, bulletSpeed, engine::FanAngle(i, middle, angleBetweenBullet));
    if (timeBetweenBullet > 0) co_await engine::Seconds(timeBetweenBullet);
  }
}

}  // namespace ZD
