#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

// One bullet that glides along its right axis, as far as MaxDistance.
class SingleShotWeaponCurve : public Weapon {
 public:
  engine::Curve tweenCurve;
  engine::Ref<engine::Object> effectGun;
  engine::Vec2 offsetFx;
  float rotateFx = 0;
  engine::Vec3 scale{1, 1, 1};

  using Weapon::Attack;
  void Attack() override {
    OnStartAttack.Raise(*this);
    Run(Fire());
  }

  void PlayFx() override {
    if (!effectGun) return;
    engine::Transform& flash = Utils::Spawn(*effectGun, transform.ToWorld(offsetFx), 0, &object).transform;
    flash.SetLocalAngle(rotateFx - angle);
    flash.SetLocalScale(scale);
  }

  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f("tweenCurve", tweenCurve)("effectGun", effectGun)("offsetFx", offsetFx)("rotateFx", rotateFx)("scale", scale);
  }

 private:
  engine::Routine Fire() {
    co_await engine::NextFrame();
    Glide(SpawnBullet(transform.Position()), transform.Right() * MaxDistance, bulletSpeed, tweenCurve);
  }
};

static const engine::Registered<SingleShotWeaponCurve> registered;

}  // namespace ZD
