/*
 * Stands between the game and the ad network. Start asks for consent, InitGame waits for a
 * connection and then sets the network going; later requests are passed on to it. The static
 * methods find the instance through Current(), so callers need none. Rewarded videos all go
 * through ShowRewardedAdsStatus, which adds the VIP count to the caller's reward.
 */
#include "game/services/ads/ads_manager.h"

#include "engine/core/log.h"
#include "engine/device/device.h"
#include "engine/device/service.h"
#include "game/core/network_checker.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/campaign/map_controller.h"
#include "game/services/ads/ads_max_controller.h"
#include "game/shop/vip/vip_controller.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD {

AdsManager::AdsManager(engine::World&) : adsGame(std::make_unique<AdsMaxController>(Inter | Reward)) {}

AdsManager& AdsManager::Current() { return engine::World::Current().Part<AdsManager>(); }

// Whatever comes of the question, the network starts: it knows by itself what it may show.
void AdsManager::Start() {
  const auto initAds = [this](const std::string& error) {
    if (!error.empty()) engine::LogInfo("consent to ads: " + error);
    engine::RunApart(InitGame());
  };
  engine::Service<engine::Ads>().AskConsent({this, initAds});
}

// Looks again every 5 seconds until there is internet, so a player who starts offline still gets
// ads later in the session.
engine::Routine AdsManager::InitGame() {
  while (!NetworkChecker::HasInternet()) co_await engine::RealSeconds(5);
  adsGame->InitInfo();
}

void AdsManager::ShowVideo(engine::Reply<> onRewarded, const std::string& placement) {
  ShowRewardedAdsStatus(std::move(onRewarded), placement);
}

// Only the two failures bring a toast. ShowVideoReward means that the video is up and the reward
// is still to come.
void AdsManager::ShowVideoOrTell(engine::Reply<> onRewarded, const std::string& placement) {
  const AdStatus status = ShowRewardedAdsStatus(std::move(onRewarded), placement);
  if (status == AdStatus::NoVideo) ToastManager::ShowKey("title_no_videos");
  if (status == AdStatus::NoInternet) ToastManager::ShowKey("lb_check_network");
}

AdStatus AdsManager::ShowRewardedAdsStatus(engine::Reply<> actionReward, const std::string& placement) {
  // Captures by value, because the ad closes long after this call has returned and its arguments
  // are gone. The VIP count goes up before the caller's reward runs, and neither happens when the
  // network drops the reply.
  const auto pay = [actionReward, placement] {
    VipController::Current().SetVipAds(1, placement);
    actionReward();
  };
  return Current().adsGame->ShowRewardedAdsStatus(pay, placement);
}

void AdsManager::ShowInter(engine::Reply<> onClosed, const std::string& placement) {
  using namespace GameConfigManager;
  // Stands before the waiting canvas, so a player who is spared sees neither it nor an ad. The
  // reply doesn't run then, so a caller must not wait for it to go on.
  if (!MapController::Current().IsCompleteLevel(ZLEVEL_UNLOCK_INTER, ZONE_UNLOCK_INTER, EModeCampaign::EASY)) return;
  WaitingCanvas::Instance()->Show(1);
  Current().adsGame->ShowInterAdsStatus(std::move(onClosed), placement);
}

bool AdsManager::IsShowingAds() { return Current().adsGame->IsShowing(); }
bool AdsManager::IsReadyVideoRewards() { return Current().adsGame->IsReadyVideoRewards(); }
std::string AdsManager::GetAdvertiserId() { return engine::Service<engine::Device>().AdvertisingId(); }

}  // namespace ZD
