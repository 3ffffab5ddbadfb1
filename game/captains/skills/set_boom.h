// A bomb that goes off when its fuse has run out or an enemy touches it, and throws a ring of splinters.
#pragma once

#include "game/captains/skills/skill_tools.h"

namespace ZD {

class BulletFlySetBoom;

class SetBoomBullet : public engine::Component {
 public:
  struct Charge {
    float damge = 0, radius = 0;
    float timeDelay = 0;  // the fuse
    int counterBullet = 0;
    float flySpeed = 0, flyMaxDistance = 0;
  };
  void Init(const Charge& given);  // lights it

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 private:
  engine::Routine IEWaitForDelay();
  void Explode();

  float percentDamage = 0.2f;  // of a splinter; 1 is as much as the blast
  engine::Ref<BulletFlySetBoom> prefBullet;
  engine::Ref<BaseEffect> effectHit;  // made for a radius of 1
  Charge charge;
};

}  // namespace ZD
