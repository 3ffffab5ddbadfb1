// A steady stream of bullets onto a round spot, from Shot to Stop.
#pragma once

#include <string>

#include "engine/time/routine.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class CircleContinuosAttack : public GunWeapon {
 public:
  engine::Ref<engine::Object> fireZoneTransform;  // the middle of the spot
  float circleRadius = 1, bulletPerSec = 10;
  engine::Ref<engine::Animator> anim;
  std::string attackBoolTrigger;  // a number of it: 1 meanwhile

  using Weapon::Attack;
  void Attack() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Stream();
  void ShowAttack(bool on);
  engine::RoutineHandle streaming;
};

}  // namespace ZD
