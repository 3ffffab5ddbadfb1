// The joystick that appears where the thumb goes down. It sends the messages by which the vehicle steers.
#pragma once

#include "engine/core/bus.h"
#include "engine/core/component.h"
#include "engine/ui/touch.h"
#include "game/vehicle/move_control.h"

namespace engine {
class Group;
class Rect;
class TouchArea;
}  // namespace engine

namespace ZD {

class JoyStick : public engine::Component {
 public:
  float speedDeltaDrag = 1.23f;  // pushes upward count for more
  const JoyData& Data() const { return m_Data; }

  // By its own area, or by whoever lies over it and passes touches on.
  void OnPointerDown(const engine::Touch& touch);
  void OnDrag(const engine::Touch& touch);
  void OnPointerUp(const engine::Touch& touch);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void SetSacleJoystick();  // as large as the player wants it
  void Push(engine::Vec2 point);
  float Radius() const;

  engine::Ref<engine::TouchArea> area;
  engine::Ref<engine::Rect> child, touch, direction;  // the base, and on it the knob and the arrow
  engine::Ref<engine::Group> canvasGroup;
  engine::Vec2 Origin;         // where the base stands
  bool isNewJoystick = false;  // the base follows the thumb
  int mTouchID = -1;           // of the finger that holds it
  JoyData m_Data;
};

namespace Messages {
inline constexpr engine::Message<> EVENT_SETUP_JOYSTICK{"EVENT_SETUP_JOYSTICK"};  // its settings have changed
}  // namespace Messages

}  // namespace ZD
