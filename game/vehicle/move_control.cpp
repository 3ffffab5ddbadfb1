#include "game/vehicle/move_control.h"

namespace ZD {

JoyData JoyData::Towards(float angle, float length) {
  return {engine::Direction(90 - angle), engine::Angle360(angle), length};
}

void MoveControl::RegisterJoyEvent() {
  JoyEvents::On_JoyTouchStart.Add(this, &MoveControl::OnStart);
  JoyEvents::On_JoyTouching.Add(this, &MoveControl::OnTouching);
  JoyEvents::On_JoyTouchEnd.Add(this, &MoveControl::OnEnd);
}

void MoveControl::RemoveJoyEvent() {
  JoyEvents::On_JoyTouchStart.Remove(this, &MoveControl::OnStart);
  JoyEvents::On_JoyTouching.Remove(this, &MoveControl::OnTouching);
  JoyEvents::On_JoyTouchEnd.Remove(this, &MoveControl::OnEnd);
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
  m_JoyData.direction = {};
  if (EndMove) EndMove();
}

}  // namespace ZD
