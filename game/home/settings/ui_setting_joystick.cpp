/*
 * Tries out the joystick's size and opacity on a preview and saves them only when ChangeControl is
 * pressed. The saved values go into the sliders at the start, and from then on each change of a
 * slider runs Preview. Closing without ChangeControl leaves the saved values as they were.
 */
#include "game/home/settings/ui_setting_joystick.h"

#include "engine/ui/button.h"
#include "engine/ui/group.h"
#include "engine/ui/slider.h"
#include "game/battle_ui/joy_stick.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/user_info.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UISettingJoystick> registered{"UI/SettingJoystick"};

static float Middle(const engine::Slider& slider) { return (slider.Min() + slider.Max()) / 2; }

void UISettingJoystick::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("sliderScale", sliderScale)("sliderAlpha", sliderAlpha)("btnChange", btnChange)("btnReset", btnReset);
  f("preview", preview)("ResetControl", &UISettingJoystick::ResetControl);
  f("ChangeControl", &UISettingJoystick::ChangeControl);
}

void UISettingJoystick::OnStarted() {
  sliderScale->SetValue(UserInfo::GetScaleJoystick());
  sliderAlpha->SetValue(UserInfo::GetAlphaJoystick());
  Preview();
  // Preview has just enabled this button, so it is disabled after that call. The listeners follow
  // last, so loading the saved values doesn't count as a change.
  btnChange->SetInteractable(false);
  sliderScale->OnChange.Add(this, &UISettingJoystick::Preview);
  sliderAlpha->OnChange.Add(this, &UISettingJoystick::Preview);
}

void UISettingJoystick::Preview() {
  // The scale is relative to the default: a slider at twice Default_Scale_Joystick draws the
  // preview at 2.
  preview->transform.SetScale(sliderScale->Value() / GameConfigManager::Default_Scale_Joystick);
  preview->alpha = sliderAlpha->Value();
  btnReset->SetInteractable(sliderScale->Value() != Middle(*sliderScale) ||
                            sliderAlpha->Value() != Middle(*sliderAlpha));
  btnChange->SetInteractable(true);
}

void UISettingJoystick::ResetControl() {
  sliderScale->SetValue(Middle(*sliderScale));
  sliderAlpha->SetValue(Middle(*sliderAlpha));
}

void UISettingJoystick::ChangeControl() {
  UserInfo::SaveScaleJoystick(sliderScale->Value());
  UserInfo::SaveAlphaJoystick(sliderAlpha->Value());
  btnChange->SetInteractable(false);
  // Both values are saved by now, so a listener that reads UserInfo gets the new pair.
  Messages::EVENT_SETUP_JOYSTICK.Send();
}

}  // namespace ZD
