#include "game/home/ui_settings_popup.h"

#include "game/home/ui_setting_joystick.h"
#include "game/ui/ui_manager.h"

namespace ZD {

static const engine::Registered<UISettingsPopup> registered;

void UISettingsPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("BtnJoystickClicked", &UISettingsPopup::BtnJoystickClicked);
}

void UISettingsPopup::BtnJoystickClicked() {
  if (auto* joystick = UIManager::Current()->GetUI<UISettingJoystick>("UI/SettingJoystick")) joystick->Show();
}

}  // namespace ZD
