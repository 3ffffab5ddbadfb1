// The tracked moments of ads.
#include <algorithm>

#include "engine/device/ads.h"
#include "engine/device/analytics.h"
#include "engine/device/service.h"
#include "engine/store/store.h"
#include "engine/time/format.h"
#include "game/core/network_checker.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/config/remote_config.h"
#include "game/services/analytics/analytics.h"
#include "game/services/analytics/appsflyer_filter.h"
#include "game/services/analytics/user_log_server.h"

namespace ZD::Analytics {

using engine::Service;
using engine::Store;

// Sent as ad_platform with each realtime ad impression.
static constexpr const char* MEDIATION = "varlok";  // a port names the platform that picks its ad networks

// Whitespace goes before the letters are lowered, so "Show Ads" becomes "showads". The unsigned
// char parameters matter, as isspace and tolower are undefined for negative values.
static std::string EventName(std::string text) {
  std::erase_if(text, [](unsigned char c) { return std::isspace(c); });
  std::ranges::transform(text, text.begin(), [](unsigned char c) { return std::tolower(c); });
  return text;
}

void LogClickVideo(const std::string& typeVideo) {
  if (IsLog()) Service<engine::Analytics>().Log("click_video", {{"src", typeVideo}});
}
void LogShowAds(const std::string& logEvent, const std::string& placement) {
  if (IsLog()) UserLogServer::LogServer().LogEvent(EventName(logEvent), {{"LOCATION", placement}});
}
// A name goes out at most once per installation and only while the login day is 1. Without a
// readable login calendar it is held back.
void LogShowAdsAppsflyer(const std::string& logEvent) {
  if (IsLog()) AppsflyerFilter(EventName(logEvent), false, 1);
}
void LogAdImpressionAppsflyer() { LogShowAdsAppsflyer("ad_impresion_24h_above2"); }
void LogEventWatchAdsAppsflyer() { AppsflyerFilter("watch_video_reward", true); }

// The count is stored under the bare prefix, and a milestone's name is the prefix with the count
// after it. With 4 stored, the next video makes 5 and sends watch_video_5. Videos watched while
// IsLog is false aren't counted.
void WatchVideo() {
  static constexpr int MILESTONES[] = {5, 10, 15, 20, 50, 100, 200};
  static const std::string WATCHED = "watch_video_";
  if (!IsLog()) return;
  const int count = Store::Current().GetInt(WATCHED) + 1;
  Store::Current().Set(WATCHED, count);
  // The milestones must stay in ascending order, because binary_search relies on it.
  if (!std::ranges::binary_search(MILESTONES, count)) return;
  AppsflyerFilter(WATCHED + std::to_string(count), false);
  UserLogServer::LogServer().LogEvent(WATCHED + std::to_string(count));
}

// Revenue arrives in dollars, hence the fixed currency. Kinds other than Rewarded are reported as
// interstitial.
void SendEventRealtime(const ImpressionData& data) {
  if (!IsLog()) return;
  Service<engine::Analytics>().Log("ad_impression_pembrin",
                                   {{"packagename", GameConfigManager::PACKAGE_NAME},
                                    {"ad_platform", MEDIATION},
                                    {"ad_source", data.network},
                                    {"ad_unit_name", data.unit},
                                    {"ad_format", data.kind == engine::EAd::Rewarded ? "video_reward" : "interstitial"},
                                    {"currency", "USD"},
                                    {"value", data.dollars},
                                    {"placement", data.placement},
                                    {"country_code", data.country},
                                    {"appsflyer_id", Service<engine::Attribution>().DeviceId()}});
}

// The "ad_revenue" flag of the remote configuration decides here instead of IsLog. A missing value
// becomes an empty text among the parameters, but 0 as the amount of the revenue call.
void LogAdRevenue(const std::string& ad_platform, const std::string& ad_source, const std::string& ad_source2,
                  const std::string& ad_format, const std::string& currency, std::optional<double> value) {
  if (!PembrinRemoteConfig::GetBoolConfig("ad_revenue", false)) return;
  const LogParameters parameters{{"ad_platform", ad_platform}, {"ad_source", ad_source},
                                 {"ad_source2", ad_source2},   {"ad_format", ad_format},
                                 {"currency", currency},       {"value", value ? engine::NumberText(*value) : ""}};
  Service<engine::Attribution>().Log("ad_impression", parameters);
  Service<engine::Attribution>().LogAdRevenue(ad_format, value.value_or(0), parameters);
}

// One mark, "Test_Ads", serves both variants, so after Ads_Full_On has been sent a later call with
// false sends nothing. That call still stores 2 in af_Test_Ads_New, which holds the latest
// variant. Offline it returns before marking, so a later call can still send.
void SendEventTestAdsAF(bool isFullAds) {
  if (!NetworkChecker::HasInternet()) return;
  if (!IS_Pushed("Test_Ads")) AppsflyerFilter(isFullAds ? "Ads_Full_On" : "Ads_Full_Off", true);
  Temp_Save("Test_Ads");
  Store::Current().Set("af_Test_Ads_New", isFullAds ? 1 : 2);
}

}  // namespace ZD::Analytics
