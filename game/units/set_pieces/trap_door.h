// A door with lights: red and closed, or green and open.
#pragma once

#include "engine/core/component.h"
#include "engine/time/timer.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class TrapDoorZ20 : public engine::Component {
 public:
  engine::Ref<engine::Animator> Door;  // "Close" and "Open"
  engine::Ref<engine::SpriteRenderer> Red, RedGlow, Green, GreenGlow;
  engine::Ref<engine::Object> Warning;    // shown while it is closed
  engine::Ref<engine::Object> BlockDoor;  // stands in the passage
  float timeFadeRed = 2, timeFadeGreen = 2;

  void GoActive();   // closes it
  void GoDisable();  // opens it; the way is free a moment later

  void Fields(engine::FieldList& f) override;

 private:
  void Light(bool red, float seconds);
  engine::Timer unblocking;
};

}  // namespace ZD
