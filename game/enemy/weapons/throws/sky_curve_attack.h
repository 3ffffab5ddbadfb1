// Lobs one bullet in a high arc onto the place where the target is now. The farther that is, the higher and longer it
// flies; what its landing does is the bullet's matter.
#pragma once

#include <string>

#include "game/enemy/weapons/throws/throw_weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class SkyCurveAttack : public ThrowWeapon {
 public:
  engine::Curve flyCurve;
  float flyHeight = 8;  // for each unit of the way, from one to four
  float minTimeFly = 2, maxTimeFly = 5;
  engine::Ref<engine::Animator> anim;
  std::string attackTrigger = "Attack";

  void Attack() override;
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
