/*
 * Stores what the joystick messages say and passes them on as callbacks. Each handler updates the
 * state first, so a callback can already read it.
 */
#include "game/vehicle/move_control.h"

namespace ZD {

JoyData JoyData::Towards(float angle, float length) {
  // Direction takes 90 for up: an angle of 0 becomes 90, and 90, to the right, becomes 0.
  return {engine::Direction(90 - angle), engine::Angle360(angle), length};
}

void MoveControl::RegisterJoyEvent() {
  Messages::On_JoyTouchStart.Listen(this, &MoveControl::OnStart);
  Messages::On_JoyTouching.Listen(this, &MoveControl::OnTouching);
  Messages::On_JoyTouchEnd.Listen(this, &MoveControl::OnEnd);
}

void MoveControl::RemoveJoyEvent() {
  Messages::On_JoyTouchStart.Unlisten(this, &MoveControl::OnStart);
  Messages::On_JoyTouching.Unlisten(this, &MoveControl::OnTouching);
  Messages::On_JoyTouchEnd.Unlisten(this, &MoveControl::OnEnd);
  // The callbacks go too; set them again before registering anew.
  StartMove = Moving = EndMove = nullptr;
}

void MoveControl::OnStart() {
  bTouchMove = true;
  if (StartMove) StartMove();
}

void MoveControl::OnTouching(JoyData data) {
  if (!bTouchMove) return;
  m_JoyData = data;
  m_JoyData.angle = engine::Angle360(data.angle);
  if (Moving) Moving();
}

void MoveControl::OnEnd() {
  bTouchMove = false;
  // Angle and length keep their last values.
  m_JoyData.direction = {};
  if (EndMove) EndMove();
}

}  // namespace ZD
