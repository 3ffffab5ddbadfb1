// A steady stream of bullets onto a round spot, from Shot to Stop.
#pragma once

#include <string>

#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class CircleContinuosAttack : public GunWeapon {
 public:
  engine::Ref<engine::Object> fireZoneTransform;  // the middle of the spot
  float circleRadius = 1, bulletPerSec = 10;      // one a frame at most
  float angleDynamic = -90;                       // added to the way there, which counts from the right
  engine::Ref<engine::Animator> anim;
  std::string attackBoolTrigger;  // a number of it: 1 meanwhile

  using Weapon::Attack;
  void Attack() override { SetStarted(true); }
  void Stop() override { SetStarted(false); }
  virtual void Fire();

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void SetStarted(bool on);
  bool started = false;
  float sinceBullet = 0;
};

}  // namespace ZD
