// A gun on either side of a vehicle. Once started, each fires a burst by itself whenever the target comes before it.
#pragma once

#include <string>

#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class InRangeGun : public GunWeapon {
 public:
  struct Side {
    engine::Ref<engine::Object> gunBase;
    float minAngle = 0, maxAngle = 0;  // what it watches and sprays, counter-clockwise from the owner's right
    std::string gunTrigger;
    float sinceBurst = 0;
  };
  Side left, right;
  float attackRate = 1;                                // the least seconds between two bursts of one gun
  float minBulletDistance = 3, maxBulletDistance = 4;  // the second is also how far it watches
  int minBulletNumb = 1, maxBulletNumb = 1;
  float minBulletSpeed = 1, maxBulletSpeed = 3;
  float angleDynamic = -90;  // added to the angle of each bullet
  engine::Ref<engine::Animator> anim;
  std::string driftAnimState = "Animation_MotoBike_Front_Drift";  // in which it holds its fire

  using Weapon::Attack;
  void Attack() override { started = true; }
  void PlayFx() override {}  // with each burst

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;
  void OnDisabled() override;

 private:
  bool HasTargetBefore(const Side& side) const;
  void Burst(Side& side);
  bool started = false;
};

}  // namespace ZD
