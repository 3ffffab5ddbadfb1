// Throws a KnifeBullet at its owner's target, in a bow to the left and to the right in turn.
#pragma once

#include "game/enemy/weapons/patterns/single_shot_weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class ShotKnifeBoomerang : public SingleShotWeapon {
 public:
  engine::Ref<engine::Animator> EnemyAnimShot;  // with Shot_Back for a throw up the screen, and Shot_Front
  engine::LifeRef<engine::Object> Target1;      // kept once it is found

  using Weapon::Attack;
  void Attack() override;  // not without a target

  void Fields(engine::FieldList& f) override;

 private:
  bool attack = false;  // the side of the last throw
};

}  // namespace ZD
