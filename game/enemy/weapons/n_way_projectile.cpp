/*
 * Fires rowWay fans, each from a routine of its own that first waits for its turn. Attack starts
 * all the routines together and raises OnEndAttack at once, so that event does not mean that the
 * last bullet is out.
 */
#include "game/enemy/weapons/n_way_projectile.h"

#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<NWayProjectile> registered;

void NWayProjectile::Fields(engine::FieldList& f) {
  NWaySimple::Fields(f);
  f("UseParentRotation", UseParentRotation)("rowWay", rowWay)("timeBetweenWay", timeBetweenWay);
  f("timeBetweenBullet", timeBetweenBullet);
}

void NWayProjectile::Attack() {
  OnStartAttack.Raise(*this);
  // The time one fan takes, plus the gap. With 5 bullets 0.05 apart and a gap of 0.1 the fans
  // start at 0, 0.35 and 0.7 seconds.
  const float length = timeBetweenWay + timeBetweenBullet * static_cast<float>(numBullet);
  for (int row = 0; row < rowWay; ++row) Run(FireRow(length * static_cast<float>(row)));
  OnEndAttack.Raise(*this);
}

engine::Routine NWayProjectile::FireRow(float delay) {
  if (delay > 0) co_await engine::Seconds(delay);
  // Facing and muzzle are read after the delay and once for each fan: a later fan follows a weapon
  // that has turned or moved, while the bullets within one keep its shape.
  const engine::Transform& turned = parentTranform ? parentTranform->transform : transform;
  const float middle = Middle(UseParentRotation ? turned.Angle() - angle : -angle, numBullet);
  const engine::Vec3 muzzle = transform.Position();
  for (int i = 0; i < numBullet; ++i) {
    Fire(muzzle, bulletSpeed, engine::FanAngle(i, middle, angleBetweenBullet));
    if (timeBetweenBullet > 0) co_await engine::Seconds(timeBetweenBullet);
  }
}

}  // namespace ZD
