// Sets a blade turning, one way or the other: its animator's state "Rotate".
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
}

namespace ZD {

class BladeController : public engine::Component {
 public:
  bool RightToLeft = true;  // else it is mirrored
  float TimeDelay = 0, SpeedRotate = 1;
  engine::Ref<engine::Animator> anim;

  void StartActive();  // one that is switched off turns as soon as it is on

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Rotate();
  bool hasStarted = false;
};

}  // namespace ZD
