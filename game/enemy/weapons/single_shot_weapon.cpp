/*
 * Fires one bullet from the muzzle per attack and raises the start, shot and end events around it
 * within the same call. The far-distance handler is put on the bullet before the bullet service
 * launches it, while listeners of OnShot get the bullet only after the launch.
 */
#include "game/enemy/weapons/single_shot_weapon.h"

#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/bullet_service.h"

namespace ZD {

static const engine::Registered<SingleShotWeapon> registered;

void SingleShotWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("Offset", Offset)("useParentRotation", useParentRotation);
  f("effectGun", effectGun)("offsetFx", offsetFx)("rotateFx", rotateFx)("scale", scale);
  f("FxOnMaxDistance", FxOnMaxDistance)("FxOnMaxDistanceOffset", FxOnMaxDistanceOffset);
  f("FxOnMaxDistanceScale", FxOnMaxDistanceScale);
}

// A weapon turned to 90 with an angle of 30 fires at 60; with useParentRotation off it fires at
// -30 however it is turned.
float SingleShotWeapon::FiringAngle() const { return (useParentRotation ? transform.Angle() : 0) - angle; }

void SingleShotWeapon::Attack() {
  OnStartAttack.Raise(*this);
  Bullet& bullet = SpawnBullet(transform.ToWorld(Offset));
  TellWhenFar(bullet);
  BulletService::ShotBullet(*this, bullet, bulletSpeed, FiringAngle());
  OnShot.Raise(bullet);
  OnEndAttack.Raise(*this);
}

void SingleShotWeapon::TellWhenFar(Bullet& bullet) {
  // A MaxDistance of zero or less leaves the bullet's handler untouched. Otherwise the handler
  // reads the effect and its offset from the weapon when the bullet gets there, not when it is
  // fired.
  if (MaxDistance <= 0) return;
  bullet.OnMaxDistanceReached = {this, [this](Bullet& far) {
                                   OnBulletMaxDistance.Raise(far);
                                   if (!FxOnMaxDistance) return;
                                   const engine::Vec3 place = far.transform.Position() + FxOnMaxDistanceOffset;
                                   Utils::Spawn(*FxOnMaxDistance, place).transform.SetLocalScale(FxOnMaxDistanceScale);
                                 }};
}

void SingleShotWeapon::PlayFx() {
  if (!effectGun) return;
  engine::Object& effect = Utils::Spawn(*effectGun, transform.ToWorld(offsetFx), 0, &object);
  effect.transform.SetLocalAngle(rotateFx - angle);
  effect.transform.SetLocalScale(scale);
}

}  // namespace ZD
