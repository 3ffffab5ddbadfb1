// Lets who throws a bullet, or makes a unit jump, fit its animation to the time in the air.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class BaseBulletAnimation : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;

  void SetSpeed(float speed);  // 1 as it was made

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
