#include "game/battle_ui/joy_stick.h"

#include "engine/core/object.h"
#include "engine/ui/group.h"
#include "engine/ui/rect.h"
#include "engine/ui/touch_area.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/user_info.h"

namespace ZD {

using engine::Touch;
using engine::Vec2;

static const engine::Registered<JoyStick> registered;

void JoyStick::Fields(engine::FieldList& f) {
  f("speedDeltaDrag", speedDeltaDrag)("area", area)("child", child)("touch", touch)("direction", direction);
  f("canvasGroup", canvasGroup);
}

void JoyStick::OnCreated() {
  area->OnDown.Add(this, &JoyStick::OnPointerDown);
  area->OnMove.Add(this, &JoyStick::OnDrag);
  area->OnUp.Add(this, &JoyStick::OnPointerUp);
}

void JoyStick::OnEnabled() {
  mTouchID = -1;
  canvasGroup->alpha = 0;
  isNewJoystick = GameConfigManager::NewJoyStick();
  SetSacleJoystick();
  Messages::EVENT_SETUP_JOYSTICK.Listen(this, &JoyStick::SetSacleJoystick);
}

void JoyStick::OnDisabled() {
  Messages::EVENT_SETUP_JOYSTICK.Unlisten(this, &JoyStick::SetSacleJoystick);
  OnPointerUp({mTouchID});
}

void JoyStick::SetSacleJoystick() {
  child->transform.SetScale(UserInfo::GetScaleJoystick() / GameConfigManager::Default_Scale_Joystick);
}

float JoyStick::Radius() const { return child->Width() / 2; }

void JoyStick::OnPointerDown(const Touch& finger) {
  if (mTouchID != -1) return;
  mTouchID = finger.id;
  Origin = transform.ToLocal(finger.position);
  child->SetPosition(Origin);
  canvasGroup->alpha = UserInfo::GetAlphaJoystick();
  Push(Origin);
  Messages::On_JoyTouchStart.Send(m_Data);
}

void JoyStick::OnDrag(const Touch& finger) {
  if (mTouchID == -1) OnPointerDown(finger);
  if (finger.id != mTouchID) return;
  Push(transform.ToLocal(finger.position));
  Messages::On_JoyTouching.Send(m_Data);
}

void JoyStick::OnPointerUp(const Touch& finger) {
  if (mTouchID == -1 || finger.id != mTouchID) return;
  mTouchID = -1;
  canvasGroup->alpha = 0;
  Messages::On_JoyTouchEnd.Send(m_Data);
}

void JoyStick::Push(Vec2 point) {
  Vec2 push = point - Origin;
  const Vec2 way = push.Normalized();
  const float radius = Radius(), beyond = push.Length() - radius;
  if (beyond > 0) {
    push = way * radius;
    if (isNewJoystick) child->SetPosition(Origin += way * beyond);
  }
  m_Data.length = push.Length();
  m_Data.direction = {way.x, way.y * speedDeltaDrag};
  m_Data.angle = std::floor(engine::Angle360(90 - engine::AngleOf(m_Data.direction)) * 100) / 100;
  touch->SetPosition(way * std::min(push.Length(), radius - touch->Width() / 2));
  direction->transform.SetLocalAngle(-m_Data.angle);
  direction->object.SetActive(push.Length() > 0);
}

}  // namespace ZD
