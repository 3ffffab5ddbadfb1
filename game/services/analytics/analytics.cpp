/*
 * Turns what happens in the game into events for the log server, the analytics and attribution
 * services and the crash reports. Chain, the way to the log server, sends nothing until Firebase
 * is up. Functions that use up a saved mark, such as a level's first win or the first purchase,
 * check this before they touch it, so the mark isn't spent on an event that would be dropped. The
 * marks and counters are saved, so they hold from one run to the next.
 */
#include "game/services/analytics/analytics.h"

#include "engine/core/enum_names.h"
#include "engine/device/analytics.h"
#include "engine/device/purchases.h"
#include "engine/device/service.h"
#include "engine/store/store.h"
#include "engine/time/format.h"
#include "game/core/game_manager.h"
#include "game/core/saved.h"
#include "game/data/placement_log.h"
#include "game/data/tables/data_zone.h"
#include "game/online/pembrin_services.h"
#include "game/profile/user_info.h"
#include "game/services/analytics/appsflyer_filter.h"
#include "game/services/analytics/firebase_manager.h"
#include "game/services/analytics/user_log_server.h"

namespace ZD::Analytics {

using engine::Format;
using engine::Service;
using engine::Store;

namespace {

const Saved<int> SESSIONS("num_session_start");
constexpr int LAST_ATTRIBUTED_LEVEL = 50;

// An event that comes too early is dropped here, not kept for later.
void Chain(const std::string& name, const LogParameters& parameters = {}) {
  if (IsLog()) UserLogServer::LogServer().LogEvent(name, parameters);
}

// These are keys of the Store, not names of events. The first marks a level as won, the second
// counts the losses before that win. The events put the words the other way round, as in
// level_win_5.
std::string WinKey(int level) { return Format("level_{0}_win", level); }
std::string LoseKey(int level) { return Format("level_{0}_lose", level); }

LogParameters GetLogParameters(const EndGameParameter& end) {
  return {{"type_mode", end.typeMode},
          {"number_revival", end.number_revival},
          {"idTank", end.idTank},
          {"time_play", end.timePlay},
          {"atk", end.atk},
          {"hp", end.hp}};
}

void LogWinRate(int level, float rate) { Chain(Format("winrate_{0}", level), {{"winrate", rate}}); }
void LogFirstWinRateCampaign(int level, float rate) {
  Chain(Format("first_winrate_{0}", level), {{"first_winrate", rate}});
}

// Only a level's first win counts.
void SetLevelWin(int level) {
  Store& store = Store::Current();
  if (store.Has(WinKey(level))) return;
  Chain("level_up", {{"character", "Captain"}, {"level", level}});
  store.Set(WinKey(level), 1);
  // One win out of all tries up to now: after 3 losses it is 1 / (3 + 1) = 0.25, and with none it
  // is 1.
  const float rate = 1 / static_cast<float>(store.GetInt(LoseKey(level)) + 1);
  LogWinRate(level, rate);
  LogFirstWinRateCampaign(level, rate);
  // The three conditions don't exclude each other: level 5 sends level_win_5 and
  // first_winrate_5_24h, level 10 sends level_win_10 and level_win_10_24h.
  if (level <= LAST_ATTRIBUTED_LEVEL) AppsflyerFilter(Format("level_win_{0}", level), false);
  if (level == 5) AppsflyerFilter("first_winrate_5_24h", false, 1);
  if (level == 6 || level == 10) AppsflyerFilter(Format("level_win_{0}_24h", level), false, 1);
  Service<engine::Attribution>().Log("af_level_achieved", {{"af_score", "1"}, {"af_level", std::to_string(level)}});
}

void SetLevelLose(int level) {
  Store& store = Store::Current();
  // Losses after the first win are left out, as the rate was settled by that win.
  if (!store.Has(WinKey(level))) store.Set(LoseKey(level), store.GetInt(LoseKey(level)) + 1);
}

// Callers have to check IsLog first, because only Chain does so by itself.
void LogMilestone(const std::string& name) {
  AppsflyerFilter(name, false);
  Chain(name);
}

void LogCurrency(const char* event, const char* name, const char* currency, PlacementLog action, int value) {
  // Testers are left out of the currency events, while their other events still go out.
  if (!IsLog() || GameManager::IsTesterVarlok()) return;
  // item_name is the name of the enumerator, so renaming a PlacementLog value changes what is
  // reported.
  Chain(event, {{"virtual_currency_name", name},
                {"currency", currency},
                {"item_name", std::string(engine::NameOf(action))},
                {"value", value}});
}

}  // namespace

// Events for the log server wait for Firebase too, since Chain asks here.
bool IsLog() { return FirebaseManager::Current().IsInitialized(); }

// Goes straight to the analytics service and not through Chain, so the log server doesn't get it.
void LogEventByName(const std::string& name) {
  if (IsLog()) Service<engine::Analytics>().Log(name);
}
void LogSceneName(const std::string& scene) { LogEventByName(scene); }
void SetUserProperty(const std::string& key, const std::string& value) {
  if (IsLog()) Service<engine::Analytics>().SetUser(key, value);
}
void LogNonFatals(const std::string& text) {
  if (IsLog()) Service<engine::CrashReports>().Log(text);
}
void LogException(const std::exception& exception) {
  if (IsLog()) Service<engine::CrashReports>().LogException(exception.what());
}

void LogLevelPlay(int level) { Chain(Format("level_play_{0}", level)); }
void LogEndGameWinCampaign(int level, const EndGameParameter& endGame) {
  // Must come before SetLevelWin. Otherwise the level would be marked as won while Chain drops the
  // events, and its first win would never be reported.
  if (!IsLog()) return;
  SetLevelWin(level);
  Chain(Format("level_win_{0}", level), GetLogParameters(endGame));
}
void LogEndGameLoseCampaign(int level, const EndGameParameter& endGame) {
  if (!IsLog()) return;
  SetLevelLose(level);
  Chain(Format("level_lose_{0}", level), GetLogParameters(endGame));
}
// Made from the furthest zone and level that the player has reached, not from the battle being
// played.
int CurrentLevel() { return Tables::zone->GetWaveCountTotal(UserInfo::GetMaxZone(), UserInfo::GetMaxLevel()); }

void LogPlayMode(EModeGamePlay mode) {
  switch (mode) {
    case EModeGamePlay::CAMPAIGN:
      return LogPlayCampaign();
    case EModeGamePlay::SURVIVAL:
      return LogPlaySurvivalMode();
    case EModeGamePlay::MODE_BOSS:
      return LogPlayBossMode();
    case EModeGamePlay::EVENT_BOSS:
      return LogPlayEVENTBossMode();
    case EModeGamePlay::WORLD_BOSS:
      return LogPlayWorldBossMode();
    case EModeGamePlay::PVP:
      return LogPlayPVP();
    case EModeGamePlay::ESCORT:
      return LogPlayEscort();
    // Any other mode goes unreported, so a new one needs a case above.
    default:
      return;
  }
}
void LogPlayCampaign() { Chain("play_campaign"); }
void LogPlaySurvivalMode() { Chain("play_survival_mode"); }
void LogPlayBossMode() { Chain("play_boss_mode"); }
void LogPlayEVENTBossMode() { Chain("play_event_boss_mode"); }
void LogPlayWorldBossMode() { Chain("play_world_boss_mode"); }
void LogPlayPVP() { Chain("play_pvp_mode"); }
void LogPlayEscort() { Chain("play_escort_mode"); }

void LogDailyLogin(int day) {
  if (IsLog() && (day == 3 || day == 7 || day == 14 || day == 30)) LogMilestone(Format("daily_login_{0}", day));
}

// The counter rests at 2 until the second start has been reported, and at 3 from then on.
void CountSessionStart() {
  // Doesn't ask IsLog: a start counts even if Firebase isn't up yet, and the report is left to
  // LogSessionStartAppsflyer.
  if (const int starts = SESSIONS.Get(); starts < 2) SESSIONS.Set(starts + 1);
}
void LogSessionStartAppsflyer() {
  // With logging off the counter stays at 2, so a later call can still report the second start.
  if (!IsLog() || SESSIONS.Get() != 2) return;
  SESSIONS.Set(3);
  AppsflyerFilter("session_start_24h_above2", false, 1);
}

void LogExchangeEventNoel(int index) {
  if (IsLog()) Service<engine::Analytics>().Log("event_noel_exchange_rewards", {{"index_rewards", index}});
}

void LogSpentGem(PlacementLog action, int value) { LogCurrency("spend_virtual_currency", "GEM", "GEM", action, value); }
void LogEarnGem(PlacementLog action, int value) { LogCurrency("earn_virtual_currency", "GEM", "GEM", action, value); }
void LogSpentCoin(PlacementLog action, int value) {
  LogCurrency("spend_virtual_currency", "COIN", "USD", action, value);
}
void LogEarnCoin(PlacementLog action, int value) { LogCurrency("earn_virtual_currency", "COIN", "USD", action, value); }

// Doesn't ask IsLog, so a change is written even before Firebase is up. The event bears the name
// of the resource's enumerator.
void LogChangeResource(ResourceLog resource, PlacementLog placement, int64_t current, int64_t amount) {
  const std::string event(engine::NameOf(resource));
  const LogParameters values{
      {"Reason", std::string(engine::NameOf(placement))}, {"Current", current}, {"Amount", amount}};
  PembrinServices::WritePlayerEvent(event, values);
}

void CheckFirstPurchase(const engine::Product& product) {
  // While logging is off the mark stays unset, which leaves the event to a later purchase.
  if (!IsLog() || UserInfo::GetFirstPurchase()) return;
  Chain("first_purchase",
        {{"product_id", product.id}, {"currency", product.currency}, {"current_level", CurrentLevel()}});
  UserInfo::SetFirstPurchase();
}

// Sets the mark of the first purchase as well. For the same purchase CheckFirstPurchase has to run
// before this, or it finds the mark set and sends nothing.
void LogEventIAP(const engine::Product& product) {
  if (!IsLog()) return;
  Chain("in_app_purchase", {{"product_id", product.id},
                            {"product_price", engine::NumberText(product.price, "0.####")},
                            {"currency", product.currency},
                            {"current_level", CurrentLevel()}});
  UserInfo::SetFirstPurchase();
}

// The text is joined on as it is, so a separator has to come with it.
void LogIapFail(const std::string& store) { Chain("iap_fail" + store); }

void LogArpu() {
  // Order matters, as the first row that fits ends the search. On day 4 the row of 1 dollar must
  // stand before that of 0.65: a total of 1.2 sends arpu_1_D3 and 0.8 sends arpu_0.6_D3. Days
  // count from 1 here but from 0 in the names, so day 4 is D3.
  static constexpr struct {
    int day;
    float dollars;
    const char* name;
  } MILESTONES[] = {
      {1, 0.15f, "arpu_0.15_D0"}, {2, 0.3f, "arpu_0.3_D1"}, {4, 1, "arpu_1_D3"}, {4, 0.65f, "arpu_0.6_D3"}};
  if (!IsLog()) return;
  // Income from purchases and from ads counts together: 0.2 of each makes 0.4, which passes the
  // 0.3 of day 2.
  const float total = UserInfo::Get_ARPU_IAP() + UserInfo::Get_ARPU_ADS();
  // When LoginDay has no value, it counts as the first day.
  const int day = LoginDay().value_or(1);
  for (const auto& milestone : MILESTONES)
    if (day == milestone.day && total >= milestone.dollars) return LogMilestone(milestone.name);
}

}  // namespace ZD::Analytics
