/*
 * Opens the list of offers once the server's session and time are known, and keeps its rows
 * current with the timer. Show builds the rows first, because FitPanel measures them, and listens
 * to the timer only when they are filled.
 */
#include "game/services/offers/ui_ads_reward_pop_up.h"

#include "engine/ui/layouts.h"
#include "engine/ui/rect.h"
#include "game/core/clock/timer_system.h"
#include "game/core/server_session.h"
#include "game/services/ads/ab_test_ads_controller.h"
#include "game/services/offers/ads_reward_manager.h"
#include "game/services/offers/ads_rw_row.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UIAdsRewardPopUp> registered{"UI/Ads/Offers", {.opener = UIAdsRewardPopUp::ShowPopup}};

void UIAdsRewardPopUp::ShowPopup() {
  if (ServerSession::Current().IsLogined && TimerSystem::Instance->IsLoadDataTimeClientSuccess())
    Open<UIAdsRewardPopUp>();
  else
    TellWarning("lb_not_connect_server");
}

void UIAdsRewardPopUp::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("panel", panel)("objAds", objAds)("rowTemplate", rowTemplate)("nothing", nothing);
}

void UIAdsRewardPopUp::Show() {
  for (const auto& offer : AdsRewardManager::Current().Offers()) {
    auto& row = object.world.Copy(*rowTemplate, objAds.Get()).Need<AdsRwRow>();
    row.Init(*offer);
    items.emplace_back(row);
  }
  const bool isSpared = ABTestAdsController::Current().IsUserNewActive;
  // The rows exist for spared players too; hiding their parent hides them together.
  objAds->SetActive(!isSpared);
  nothing->SetActive(isSpared);
  FitPanel();
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &UIAdsRewardPopUp::Timing);
  UIBase::Show();
}

// The template has room for a long list; a short one gives back what it doesn't need.
void UIAdsRewardPopUp::FitPanel() {
  constexpr float LEAST_ROOM = 136;
  const float needed = std::max(objAds->Need<engine::Column>().NeededSize().y, LEAST_ROOM);
  // If the rows need 300 of a space of 500, the panel gets 200 lower. If they need 700, spare is 0
  // rather than -200, so the panel never grows.
  const float spare = std::max(objAds->Parent()->Need<engine::Rect>().Height() - needed, 0.0f);
  auto& rect = panel->Need<engine::Rect>();
  rect.SetHeight(rect.Height() - spare);
}

void UIAdsRewardPopUp::Timing() {
  for (const auto& row : items)
    if (row->IsRunning()) row->OnchangeTime();
}

}  // namespace ZD
