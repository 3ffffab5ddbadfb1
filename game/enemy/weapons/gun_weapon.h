// What patterns have in common, however many bullets they fire: a sign before the attack, a flash and a bang at the
// muzzle, and something to be seen where a bullet has flown as far as it may.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/math.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class GunWeapon : public Weapon {
 public:
  engine::Ref<engine::Object> warningSign;  // shown by AttackWarning

  engine::Ref<engine::Object> effectGun;
  engine::Vec2 offsetFx;
  float rotateFx = 0;
  engine::Vec3 scale{1, 1, 1};
  engine::Asset<engine::Sound> gunSfx;

  engine::Ref<engine::Object> FxOnMaxDistance;
  engine::Vec3 FxOnMaxDistanceOffset, FxOnMaxDistanceScale{1, 1, 1};
  engine::Event<> OnMaxDistanceReached;  // with that effect

  void PlayFx() override { PlayFxAt(transform.ToWorld(offsetFx)); }
  void AttackWarning(bool show) override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  virtual bool FiresBullets() const { return true; }  // then its template must name a bulletTemplate
  // Where the weapon looks, its own angle clockwise from there.
  float Facing() const { return transform.Angle() - angle; }
  float SkillFacing() const;  // the same for its skill's object
  // One bullet on its way.
  Bullet& Fire(const engine::Vec3& from, float speed, float direction);
  void TellWhenFar(Bullet& bullet);
  void PlayFxAt(const engine::Vec3& muzzle);

 private:
  void ShowFar(Bullet& bullet);
};

// The angle of a fan's first bullet: an even number of them leaves the middle free.
inline float FanMiddle(float facing, int count, float step) { return count % 2 ? facing : facing - step / 2; }

}  // namespace ZD
