/*
 * Keeps each kind of ad going round: load, show, close, load the next. InitInfo waits for internet
 * and starts the service, and OnInitialized subscribes to the events that drive the rest. onScreen
 * holds the ad being shown with its reply: Show fills it, OnReceivedReward marks it as finished,
 * OnHidden empties it and runs the reply if it was earned. A failed load returns to Load through a
 * timer.
 */
#include "game/services/ads/ads_max_controller.h"

#include <algorithm>
#include <utility>

#include "engine/device/analytics.h"
#include "engine/device/service.h"
#include "game/core/network_checker.h"
#include "game/services/analytics/analytics.h"

namespace ZD {

static constexpr double WATCHED_AFTER = 20;  // seconds; then a video pays even if the service never says so
static constexpr int MOST_DOUBLINGS = 6;

static engine::Ads& Sdk() { return engine::Service<engine::Ads>(); }

static void Attribute(const char* event, const char* parameter) {
  engine::Service<engine::Attribution>().Log(event, {{parameter, parameter}});
}

void AdsMaxController::InitInfo() { engine::RunApart(RetryInit()); }

engine::Routine AdsMaxController::RetryInit() {
  while (!NetworkChecker::HasInternet()) co_await engine::RealSeconds(1);
  // Subscribed before Start, because the service may raise Started within that very call.
  Sdk().Started.Add(this, &AdsMaxController::OnInitialized);
  Sdk().Start(engine::Service<engine::Attribution>().DeviceId());
}

void AdsMaxController::OnInitialized() {
  engine::Ads& sdk = Sdk();
  sdk.Loaded.Add(this, &AdsMaxController::OnLoaded);
  sdk.LoadFailed.Add(this, &AdsMaxController::OnLoadFailed);
  sdk.Shown.Add(this, &AdsMaxController::OnDisplayed);
  sdk.ShowFailed.Add(this, &AdsMaxController::OnFailedToDisplay);
  sdk.Clicked.Add(this, &AdsMaxController::OnClicked);
  sdk.Rewarded.Add(this, &AdsMaxController::OnReceivedReward);
  sdk.Closed.Add(this, &AdsMaxController::OnHidden);
  sdk.Paid.Add(this, &AdsMaxController::OnRevenuePaid);
  // The handlers are in place by now, so the outcome of these loads isn't missed. isInitSuccess is
  // still false, which makes IsReady answer no, and Load goes ahead.
  Load(EAd::Rewarded);
  Load(EAd::Interstitial);
  isInitSuccess = true;
}

bool AdsMaxController::IsReady(EAd kind) const { return isInitSuccess && Sdk().IsReady(kind); }

// Without a network it counts as failed, or nothing would ever load again.
void AdsMaxController::Load(EAd kind) {
  // TypeAdsUse is a set of bits: 3 uses both kinds, while with 1 no video is ever loaded.
  if (!Uses(kind) || IsReady(kind)) return;
  if (NetworkChecker::HasInternet())
    Sdk().Load(kind);
  else
    OnLoadFailed(kind);
}

void AdsMaxController::OnLoadFailed(EAd kind) {
  // The wait doubles with each failure in a row: 2, 4, 8, 16, 32 and then 64 seconds from the
  // sixth on. OnLoaded brings the count back to 0.
  const int seconds = 1 << std::min(MOST_DOUBLINGS, ++RetryAttempt(kind));
  engine::After(engine::RealSeconds(seconds), {this, [this, kind] { Load(kind); }});
}

AdStatus AdsMaxController::ShowRewardedAdsStatus(engine::Reply<> actionReward, const std::string& placement) {
  return Show(EAd::Rewarded, std::move(actionReward), placement);
}
AdStatus AdsMaxController::ShowInterAdsStatus(engine::Reply<> actionClose, const std::string& placement) {
  return Show(EAd::Interstitial, std::move(actionClose), placement);
}

AdStatus AdsMaxController::Show(EAd kind, engine::Reply<> action, const std::string& placement) {
  if (!NetworkChecker::HasInternet()) return AdStatus::NoInternet;
  // One ad at a time: a second request is refused and leaves the reply of the first untouched.
  if (onScreen || !IsReady(kind)) return AdStatus::NoVideo;
  // An interstitial counts as finished from the start, so closing it runs the reply however soon.
  // A video has to earn that.
  onScreen = OnScreen{std::move(action), kind == EAd::Interstitial};
  // Otherwise the timer of an earlier ad could mark this one as watched too soon.
  finishAds.Stop();
  finishAds = engine::After(engine::RealSeconds(WATCHED_AFTER), {this, [this] { OnReceivedReward(); }});
  Sdk().Show(kind, placement);
  return kind == EAd::Rewarded ? AdStatus::ShowVideoReward : AdStatus::ShowInterstitial;
}

void AdsMaxController::OnDisplayed(EAd kind) {
  if (kind == EAd::Rewarded) return;
  Attribute("event_interstitial_ad_impression", "event_interstitial_ad_impression");
  interstitialRetryAttempt = 0;
}

void AdsMaxController::OnFailedToDisplay(EAd kind) {
  // The reply is dropped without running, and the next Show is no longer refused for this ad.
  onScreen.reset();
  Load(kind);
}

void AdsMaxController::OnClicked(EAd kind) {
  if (kind == EAd::Rewarded) return Attribute("event_video_reward_clicked", "clicked_video");
  Attribute("event_interstitial_ad_clicked", "interstitial_ad_clicked");
  interstitialRetryAttempt = 0;
}

void AdsMaxController::OnReceivedReward() {
  // Both the service and the timer come here. When the ad has closed already, there is nothing to
  // mark.
  if (onScreen) onScreen->isFinished = true;
}

void AdsMaxController::OnHidden(EAd kind) {
  // onScreen is emptied before the reply runs, so IsShowing is already false for it and a second
  // Closed finds nothing to pay.
  if (const auto closed = std::exchange(onScreen, {}); closed && closed->isFinished) closed->action();
  Load(kind);
}

void AdsMaxController::OnRevenuePaid(const ImpressionData& impression) { Analytics::SendEventRealtime(impression); }

}  // namespace ZD
