// The vehicle's ear for the joystick.
#pragma once

#include "engine/core/component.h"
#include "game/vehicle/move_control.h"

namespace ZD {

class BaseTank;

class TankMovement : public engine::Component {
 public:
  // The thumb may be down before the vehicle lands, and still when the battle is left.
  void OnCreated() override { moveControl.RegisterJoyEvent(); }
  void OnDestroyed() override { moveControl.RemoveJoyEvent(); }
  void Init(BaseTank& tank);

  bool IsTouching() const { return moveControl.bTouchMove; }
  float Length() const { return moveControl.m_JoyData.length; }
  engine::Vec2 Direction() const { return moveControl.Direction(); }
  float Angle() const { return -moveControl.Angle(); }  // for a body that looks up at 0

 private:
  MoveControl moveControl;
};

}  // namespace ZD
