// What the joystick says, and what the vehicle makes of it. The widget sends the messages; so does whatever else
// steers.
#pragma once

#include <functional>

#include "engine/core/bus.h"
#include "engine/core/math.h"

namespace ZD {

struct JoyData {
  engine::Vec2 direction;  // of the push; its upward part is a little longer
  float angle = 0;         // clockwise from up, in [0, 360)
  float length = 0;        // of the push, in the joystick's units

  static JoyData Towards(float angle, float length);
};

namespace Messages {
inline constexpr engine::Message<JoyData> On_JoyTouchStart{"On_JoyTouchStart"};
inline constexpr engine::Message<JoyData> On_JoyTouching{"On_JoyTouching"};
inline constexpr engine::Message<JoyData> On_JoyTouchEnd{"On_JoyTouchEnd"};
}  // namespace Messages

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
