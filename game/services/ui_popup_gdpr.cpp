#include "game/services/ui_popup_gdpr.h"

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/store/store.h"
#include "game/data/config/game_config_manager.h"
#include "game/online/pembrin_config.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UIPopupGDPR> registered{"UI/GDPR UI/UI Popup GDPR"};

static constexpr const char* SHOWN = "POLICY_SHOW_CHECK";
static constexpr const char* AGREED = "SAVE_POLICY";

bool UIPopupGDPR::IsDue() { return GameConfigManager::SHOW_POPUP_POLICY() && !engine::Store::Current().GetBool(SHOWN); }
bool UIPopupGDPR::HasAgreed() { return engine::Store::Current().GetBool(AGREED); }

void UIPopupGDPR::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("AgreePolicy", &UIPopupGDPR::AgreePolicy)("NoThankPolicy", &UIPopupGDPR::NoThankPolicy);
  f("ShowLinkPolicy", &UIPopupGDPR::ShowLinkPolicy);
}

void UIPopupGDPR::Show() {
  engine::Store::Current().Set(SHOWN, true);
  engine::Store::Current().Set(AGREED, true);
  UIBase::Show();
}

void UIPopupGDPR::AgreePolicy() {
  engine::Store::Current().Set(AGREED, true);
  Hide();
}
void UIPopupGDPR::NoThankPolicy() {
  engine::Store::Current().Set(AGREED, false);
  Hide();
}
void UIPopupGDPR::ShowLinkPolicy() { engine::Service<engine::Device>().OpenLink(PembrinConfig::LinkPolicy); }

}  // namespace ZD
