/*
 * Keeps two saved flags: that the popup was shown, and the player's answer. Showing it sets both,
 * so it is no longer due even if the game is closed without an answer. The buttons then overwrite
 * the answer and hide the window.
 */
#include "game/services/ui_popup_gdpr.h"

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "game/core/saved.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/config/pembrin_config.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UIPopupGDPR> registered{"UI/GDPR UI/UI Popup GDPR"};

static const Saved<bool> SHOWN("POLICY_SHOW_CHECK");
static const Saved<bool> AGREED("SAVE_POLICY");

bool UIPopupGDPR::IsDue() { return GameConfigManager::SHOW_POPUP_POLICY() && !SHOWN.Get(); }
bool UIPopupGDPR::HasAgreed() { return AGREED.Get(); }

void UIPopupGDPR::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("AgreePolicy", &UIPopupGDPR::AgreePolicy)("NoThankPolicy", &UIPopupGDPR::NoThankPolicy);
  f("ShowLinkPolicy", &UIPopupGDPR::ShowLinkPolicy);
}

void UIPopupGDPR::Show() {
  SHOWN.Set(true);
  AGREED.Set(true);
  UIBase::Show();
}

void UIPopupGDPR::AgreePolicy() {
  AGREED.Set(true);
  Hide();
}
void UIPopupGDPR::NoThankPolicy() {
  AGREED.Set(false);
  Hide();
}
// Doesn't hide the popup, so the player can still answer after reading.
void UIPopupGDPR::ShowLinkPolicy() { engine::Service<engine::Device>().OpenLink(PembrinConfig::LinkPolicy); }

}  // namespace ZD
