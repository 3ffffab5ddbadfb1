#include "game/enemy/weapons/gun_weapon.h"

#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/bullet_service.h"

namespace ZD {

void GunWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("effectGun", effectGun)("offsetFx", offsetFx)("rotateFx", rotateFx)("scale", scale);
  f("FxOnMaxDistance", FxOnMaxDistance)("FxOnMaxDistanceOffset", FxOnMaxDistanceOffset);
  f("FxOnMaxDistanceScale", FxOnMaxDistanceScale);
}

Bullet& GunWeapon::Fire(const engine::Vec3& from, float speed, float direction) {
  Bullet& bullet = SpawnBullet(from);
  TellWhenFar(bullet);
  BulletService::ShotBullet(*this, bullet, speed, direction);
  OnShot.Raise(bullet);
  return bullet;
}

void GunWeapon::TellWhenFar(Bullet& bullet) {
  if (MaxDistance <= 0) return;
  bullet.OnMaxDistanceReached = {this, [this](Bullet& far) {
                                   OnBulletMaxDistance.Raise(far);
                                   if (!FxOnMaxDistance) return;
                                   const engine::Vec3 place = far.transform.Position() + FxOnMaxDistanceOffset;
                                   Utils::Spawn(*FxOnMaxDistance, place).transform.SetLocalScale(FxOnMaxDistanceScale);
                                 }};
}

void GunWeapon::PlayFx() {
  if (!effectGun) return;
  engine::Object& effect = Utils::Spawn(*effectGun, transform.ToWorld(offsetFx), 0, &object);
  effect.transform.SetLocalAngle(rotateFx - angle);
  effect.transform.SetLocalScale(scale);
}

}  // namespace ZD
