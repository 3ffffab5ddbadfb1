// What the joystick says, and what the vehicle makes of it. The widget raises the events; so does whatever else steers.
#pragma once

#include <functional>

#include "engine/core/event.h"
#include "engine/core/math.h"

namespace ZD {

struct JoyData {
  engine::Vec2 direction;  // of the push; its upward part is a little longer
  float angle = 0;         // clockwise from up, in [0, 360)
  float length = 0;        // of the push, in the joystick's units

  static JoyData Towards(float angle, float length);
};

struct JoyEvents {
  static inline engine::Event<JoyData> On_JoyTouchStart, On_JoyTouching, On_JoyTouchEnd;
};

// Keeps the last push while the thumb is down.
class MoveControl : public engine::Referable {
 public:
  bool bTouchMove = false;  // the thumb is down
  JoyData m_JoyData;
  std::function<void()> StartMove, Moving, EndMove;

  void RegisterJoyEvent();
  void RemoveJoyEvent();

  float Angle() const { return m_JoyData.angle; }
  engine::Vec2 Direction() const { return m_JoyData.direction; }  // none once the thumb is up

 private:
  void OnStart();
  void OnTouching(JoyData data);
  void OnEnd();
};

}  // namespace ZD
