// The tracked moments of the game; each knows which services it goes to. Until they have started (IsLog) moments are
// dropped, unless a line says otherwise. On a desktop all of them end in reports.log in the data folder.
#pragma once

#include <cstdint>
#include <exception>
#include <optional>
#include <string>

namespace engine {
struct AdRevenue;
struct Product;
}  // namespace engine

namespace ZD {

enum class EModeGamePlay;
enum class PlacementLog;

enum class ResourceLog {
  Cash_Change,
  Coin_Change,
  Titanium_Change,
  GoldenKey_Change,
  SilverKey_Change,
  Blueprint_Change,
  Reviral_Change,
  Vip_Point_Change
};

// How a battle of the campaign ended.
struct EndGameParameter {
  int number_revival = 0;
  int idTank = 0;
  int typeMode = 0;    // the difficulty
  float timePlay = 0;  // seconds
  float atk = 0, hp = 0;
};

using ImpressionData = engine::AdRevenue;

namespace Analytics {

bool IsLog();

void LogEventByName(const std::string& name);
void LogSceneName(const std::string& scene);
void SetUserProperty(const std::string& key, const std::string& value);
void LogNonFatals(const std::string& text);  // for the crash reporter, as is the next
void LogException(const std::exception& exception);

// Levels are counted through all zones.
void LogLevelPlay(int level);
void LogEndGameWinCampaign(int level, const EndGameParameter& endGame);
void LogEndGameLoseCampaign(int level, const EndGameParameter& endGame);
int CurrentLevel();  // the highest that the player has done

// A battle of the mode begins.
void LogPlayMode(EModeGamePlay mode);  // one of the following
void LogPlayCampaign();
void LogPlaySurvivalMode();
void LogPlayBossMode();
void LogPlayEVENTBossMode();
void LogPlayWorldBossMode();
void LogPlayPVP();
void LogPlayEscort();

void LogDailyLogin(int day);      // only some days are milestones
void LogSessionStartAppsflyer();  // when the login calendar first loads
void CountSessionStart();
void LogExchangeEventNoel(int index);

// What testers earn and spend is left out.
void LogSpentGem(PlacementLog action, int value);
void LogEarnGem(PlacementLog action, int value);
void LogSpentCoin(PlacementLog action, int value);
void LogEarnCoin(PlacementLog action, int value);
// To the game server, at any time.
void LogChangeResource(ResourceLog resource, PlacementLog placement, int64_t current, int64_t amount);

void CheckFirstPurchase(const engine::Product& product);
void LogEventIAP(const engine::Product& product);
void LogIapFail(const std::string& store);
void LogArpu();  // after what the player has brought in has grown

void LogClickVideo(const std::string& typeVideo);
void LogShowAds(const std::string& logEvent, const std::string& placement);
void LogShowAdsAppsflyer(const std::string& logEvent);
void LogAdImpressionAppsflyer();
void WatchVideo();
void SendEventRealtime(const ImpressionData& data);
// These three at any time.
void LogEventWatchAdsAppsflyer();
void LogAdRevenue(const std::string& ad_platform, const std::string& ad_source, const std::string& ad_source2,
                  const std::string& ad_format, const std::string& currency, std::optional<double> value);
void SendEventTestAdsAF(bool isFullAds);

}  // namespace Analytics

}  // namespace ZD
