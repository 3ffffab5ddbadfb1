#include "game/enemy/weapons/patterns/single_shot_weapon_curve.h"

#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"

namespace ZD {

static const engine::Registered<SingleShotWeaponCurve> registered;

void SingleShotWeaponCurve::Attack() {
  OnStartAttack.Raise(*this);
  Run(Fire());
}

void SingleShotWeaponCurve::PlayFx() {
  if (!effectGun) return;
  engine::Transform& flash = Utils::Spawn(*effectGun, transform.ToWorld(offsetFx), 0, &object).transform;
  flash.SetLocalAngle(rotateFx - angle);
  flash.SetLocalScale(scale);
}

void SingleShotWeaponCurve::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("tweenCurve", tweenCurve)("effectGun", effectGun)("offsetFx", offsetFx)("rotateFx", rotateFx)("scale", scale);
}

engine::Routine SingleShotWeaponCurve::Fire() {
  co_await engine::NextFrame();
  Glide(SpawnBullet(transform.Position()), transform.Right() * MaxDistance, bulletSpeed, tweenCurve);
}

}  // namespace ZD
