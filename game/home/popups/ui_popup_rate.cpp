/*
 * Decides whether the rating window may open and carries the player's answer onwards. A tap on a
 * star fixes the count in PanelSelectStar, and SelectYes later reads it to choose between the
 * thank-you and the device's review. The flag isAnswered is shared by SelectYes and Hide, so one
 * window records either an answer or a closing.
 */
#include "game/home/popups/ui_popup_rate.h"

#include <utility>

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/ui/image.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/services/rate_controller.h"
#include "game/ui/home/arrival.h"
#include "game/ui/window.h"

namespace ZD {

// It serves as the window's opener and as the home step, so both ways in are held to the same two
// conditions.
static void ShowPopupRate() {
  if (RateController::Current().CanShowPopupRate() && GameConfigManager::CAN_OPEN_RATE_POPUP()) Open<UIPopupRate>();
}

static const engine::Registered<PanelSelectStar> registeredStars;
static const RegisteredWindow<UIPopupRate> registered{"UI/Home/Rate", {.opener = ShowPopupRate}};
static const HomeStep step{EHomeStep::Rate, ShowPopupRate};

void PanelSelectStar::Fields(engine::FieldList& f) {
  f("iconStar", iconStar)("starActive", starActive)("starInactive", starInactive)("OnSelect", OnSelect);
  f("SelectStar", &PanelSelectStar::SelectStar);
}

// With five icons, index 2 gives chosen = 3, and icons 0 to 2 are lit while 3 and 4 are not. The
// event comes last, so listeners already read the new count.
void PanelSelectStar::SelectStar(int index) {
  chosen = index + 1;
  for (int i = 0; i < GetMaxStar(); ++i) iconStar[i]->picture = i < chosen ? starActive : starInactive;
  OnSelect.Raise();
}

void UIPopupRate::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("contentOpenRate", contentOpenRate)("contentThankRate", contentThankRate)("panelSelectStar", panelSelectStar);
  f("btnYes", btnYes)("ShowButtonYes", &UIPopupRate::ShowButtonYes)("SelectYes", &UIPopupRate::SelectYes);
}

void UIPopupRate::ShowButtonYes() { btnYes->SetActive(true); }

void UIPopupRate::SelectYes() {
  if (std::exchange(isAnswered, true)) return;
  // This comes before the stars are compared, so it happens for a low answer as well.
  RateController::Current().RateUs();
  if (panelSelectStar->GetTotalStar() < panelSelectStar->GetMaxStar()) return Thank();
  SetWaiting(true);
  auto reviewed = [this](bool hasWorked) {
    SetWaiting(false);
    // If the review didn't work, Hide finds isAnswered already true and doesn't call SaveOpenRate.
    hasWorked ? Thank() : Hide();
  };
  engine::Service<engine::Device>().AskForReview({this, reviewed});
}

void UIPopupRate::Thank() {
  contentOpenRate->SetActive(false);
  contentThankRate->SetActive(true);
}

void UIPopupRate::SetWaiting(bool isWaiting) {
  // Only a change reaches the loading panel, so the call from OnDisabled can't switch off a panel
  // that this window didn't switch on.
  if (std::exchange(isReviewing, isWaiting) != isWaiting && GameManager::Instance)
    GameManager::Instance->ActivePanelLoadingNetwork(isWaiting);
}

void UIPopupRate::Hide() {
  if (!std::exchange(isAnswered, true)) RateController::Current().SaveOpenRate();
  UIBase::Hide();
}

void UIPopupRate::OnDisabled() {
  SetWaiting(false);
  UIBase::OnDisabled();
}

}  // namespace ZD
