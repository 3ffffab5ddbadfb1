/*
 * Keeps the number and the dot on the home button in step with the offers. The timer's changes
 * trigger the recount, so an offer needn't tell the button that it was taken.
 */
#include "game/services/offers/ads_reward_btn.h"

#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"
#include "game/data/config/game_config_manager.h"
#include "game/services/offers/ads_reward_manager.h"

namespace ZD {

static const engine::Registered<AdsRewardBtn> registered;

void AdsRewardBtn::Fields(engine::FieldList& f) {
  f("iconNoti", iconNoti)("newIconNoti", newIconNoti)("countTxt", countTxt);
}

void AdsRewardBtn::OnStarted() { TimerSystem::Instance->OnChangeValueTimer.Add(this, &AdsRewardBtn::Count); }

void AdsRewardBtn::Count() {
  // Without the server's login nothing is counted, and the dots stay as they were, off since
  // OnEnabled.
  if (!TimerSystem::IsLoginServerSuccess()) return;
  const int count = AdsRewardManager::Current().Count();
  countTxt->SetText(std::to_string(count));
  SetNoti(count > 0);
}

void AdsRewardBtn::SetNoti(bool on) {
  const bool isFull = GameConfigManager::IS_SHOW_FULL_NOTI_ADS_REWARD();
  iconNoti->SetActive(on && isFull);
  newIconNoti->SetActive(on && !isFull);
}

}  // namespace ZD
