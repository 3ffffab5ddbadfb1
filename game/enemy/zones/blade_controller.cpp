/*
 * Faces a blade left or right and, after a delay, triggers its turning; hasStarted lets OnEnabled
 * do so for a blade that was started while switched off.
 */
#include "game/enemy/zones/blade_controller.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<BladeController> registered;

void BladeController::Fields(engine::FieldList& f) {
  f("RightToLeft", RightToLeft)("TimeDelay", TimeDelay)("SpeedRotate", SpeedRotate).Required("anim", anim);
  f("StartActive", &BladeController::StartActive);
}

void BladeController::StartActive() {
  engine::Vec3 scale = transform.LocalScale();
  // Sets the sign instead of flipping it, so a second call doesn't turn the blade back: both 2 and
  // -2 become 2 when RightToLeft.
  scale.x = std::copysign(scale.x, RightToLeft ? 1.0f : -1.0f);
  transform.SetLocalScale(scale);
  transform.SetAngle(0);
  anim->speed = SpeedRotate;
  hasStarted = true;
  if (IsRunning()) Run(Rotate());
}

void BladeController::OnEnabled() {
  if (hasStarted) Run(Rotate());
}

engine::Routine BladeController::Rotate() {
  co_await engine::Seconds(TimeDelay);
  anim->Trigger("Rotate");
}

}  // namespace ZD
