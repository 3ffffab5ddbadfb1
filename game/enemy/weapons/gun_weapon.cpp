/*
 * Gives bullet patterns their common steps for firing, muzzle effects and the end of a bullet's
 * range. Fire spawns a bullet, hooks its range callback, sends it off and then announces it. When
 * the bullet has gone its full distance, the hook comes back to ShowFar, provided the gun still
 * exists.
 */
#include "game/enemy/weapons/gun_weapon.h"

#include <utility>

#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/bullet_service.h"

namespace ZD {

void GunWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  if (FiresBullets()) f.Require("bulletTemplate");
  f("warningSign", warningSign)("gunSfx", gunSfx);
  f("effectGun", effectGun)("offsetFx", offsetFx)("rotateFx", rotateFx)("scale", scale);
  f("FxOnMaxDistance", FxOnMaxDistance)("FxOnMaxDistanceOffset", FxOnMaxDistanceOffset);
  f("FxOnMaxDistanceScale", FxOnMaxDistanceScale)("OnMaxDistanceReached", OnMaxDistanceReached);
}

void GunWeapon::AttackWarning(bool show) {
  if (warningSign) warningSign->SetActive(show);
}

void GunWeapon::OnDisabled() {
  Weapon::OnDisabled();
  // The qualified call hides the sign without running a subclass's override.
  GunWeapon::AttackWarning(false);
}

float GunWeapon::SkillFacing() const {
  return (parentTranform ? parentTranform->transform : transform).Angle() - angle;
}

Bullet& GunWeapon::Fire(const engine::Vec3& from, float speed, float direction) {
  Bullet& bullet = SpawnBullet(from);
  // Hooked up before the shot, so the callback is in place when the bullet starts to move.
  TellWhenFar(bullet);
  BulletService::ShotBullet(*this, bullet, speed, direction);
  OnShot.Raise(bullet);
  return bullet;
}

// A shell that listens to its own arrival still lands, also when the gun is gone.
void GunWeapon::TellWhenFar(Bullet& bullet) {
  if (MaxDistance <= 0) return;
  // The bullet's own callback is moved into the new one and runs after the gun's part. The gun is
  // held by a LifeRef, since the bullet may outlive it.
  auto tell = [gun = engine::LifeRef<GunWeapon>(this), own = std::move(bullet.OnMaxDistanceReached)](Bullet& far) {
    if (gun) gun->ShowFar(far);
    own(far);
  };
  bullet.OnMaxDistanceReached = std::move(tell);
}

void GunWeapon::ShowFar(Bullet& bullet) {
  OnBulletMaxDistance.Raise(bullet);
  // Without an effect only OnBulletMaxDistance is raised, not OnMaxDistanceReached.
  if (!FxOnMaxDistance) return;
  OnMaxDistanceReached.Raise();
  // The offset is added along the world's axes and does not turn with the bullet.
  const engine::Vec3 place = bullet.transform.Position() + FxOnMaxDistanceOffset;
  Utils::Spawn(*FxOnMaxDistance, place).transform.SetLocalScale(FxOnMaxDistanceScale);
}

void GunWeapon::PlayFxAt(const engine::Vec3& muzzle) {
  engine::PlayOnce(gunSfx);
  if (!effectGun) return;
  engine::Object& effect = Utils::Spawn(*effectGun, muzzle, 0, &object);
  // The effect is a child of the weapon, so this angle is relative to it.
  effect.transform.SetLocalAngle(rotateFx - angle);
  effect.transform.SetLocalScale(scale);
}

}  // namespace ZD
