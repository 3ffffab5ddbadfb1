/*
 * Fires a row of bullets along the holder's up, or a single one at a given object. Either way the
 * bullet is spawned first and then handed to Fire, which launches it through BulletService and
 * raises OnShot, all between OnStartAttack and OnEndAttack.
 */
#include "game/enemy/weapons/launchers/single_projectile.h"

#include "game/enemy/weapons/bullet_service.h"

namespace ZD {

static const engine::Registered<SingleProjectile> registered;

void SingleProjectile::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("distanceBetweenBullet", distanceBetweenBullet);
}

void SingleProjectile::Attack() {
  OnStartAttack.Raise(*this);
  const engine::Vec3 first = transform.Position() + Holder().Up() * (distanceBetweenBullet / 2);
  engine::Vec3 place = first;
  for (int i = 0; i < bulletCount; ++i) {
    Bullet& bullet = SpawnBullet(place);
    bullet.Setup(*this, MaxDistance, first);
    Fire(bullet, Holder().Angle() - angle);
    // Read after Fire, so the next bullet is set ahead of this one as it stands once launched.
    // With a distance of 0.4 the first lies 0.2 ahead of the weapon.
    place = bullet.transform.Position() + bullet.transform.Up() * distanceBetweenBullet;
  }
  OnEndAttack.Raise(*this);
}

void SingleProjectile::Attack(engine::Object& target) {
  OnStartAttack.Raise(*this);
  Bullet& bullet = SpawnBullet(transform.Position());
  const bool aims = target.IsActiveInScene();
  if (aims) bullet.target = target;
  Fire(bullet, aims ? engine::AngleTo(transform.Position(), target.transform.Position()) : Holder().Angle() - angle);
  OnEndAttack.Raise(*this);
}

void SingleProjectile::Fire(Bullet& bullet, float heading) {
  BulletService::ShotBullet(*this, bullet, bulletSpeed, heading);
  OnShot.Raise(bullet);
}

}  // namespace ZD
