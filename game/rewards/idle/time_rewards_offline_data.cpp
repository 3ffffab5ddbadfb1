/*
 * Computes the pile of coins and blueprints that grows with time, along with the waits before its
 * two claims, and keeps them in one saved record. GetData loads that record, or builds it once
 * from the older saved values, trims it to the configured limits and then makes up for coins or
 * blueprints that fell short. After that the owner feeds in minutes, counts the three remaining
 * times down itself, and calls SaveData, since nothing here saves on its own after a change.
 */
#include "game/rewards/idle/time_rewards_offline_data.h"

#include <algorithm>
#include <cmath>

#include "game/core/clock/server_time.h"
#include "game/core/saved_record.h"
#include "game/core/utils/random_picks.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/player.h"
#include "game/rewards/time_span_format.h"

namespace ZD {

using namespace GameConfigManager;

namespace {

using Blueprints = engine::Map<EScroll, int>;

constexpr double WINDOW = TIME_REWARD_MAX_COUNTER_TIME;
constexpr double NORMAL_WAIT = TIME_REWARD_COOLDOWN_CLAIM_COUNTER_TIME, ADS_WAIT = TIME_REWADS_COOLDOWN_VIDEO_ADS;

const SavedRecord<TimeRewardsOfflineData> PREF_DATA_TIME_REWARDS_OFFLINE_SERVER(
    "PREF_DATA_TIME_REWARDS_OFFLINE_SERVER");

// As earlier versions kept it, by the device's clock.
const Saved<int> LAST_COINS("PREF_CURRENT_COIN_TIME_REWARDS", 1), LAST_COUNTER("PREF_COUNTER_BLUEPRINT_TIME_REWARDS");
const SavedRecord<Blueprints> LAST_BLUEPRINTS("PREF_BLUEPRINT_TIME_REWARDS");
const Saved<std::string> LAST_WINDOW("PREF_MAX_TIME_RECEIVE_REWARDS_ONLINE");
const Saved<std::string> PREF_NEXT_TIME_CLAIM_TIME_REWARDS_NORMAL("PREF_TIME_COOLDOWN_CLAIM_TIME_REWARDS_NORMAL");
const Saved<std::string> PREF_NEXT_TIME_CLAIM_TIME_REWARDS_BY_ADS("PREF_TIME_COOLDOWN_CLAIM_TIME_REWARDS_BY_ADS");

// A moment that was never saved answers with the caller's fallback, and one that has passed gives
// 0, so the result can't be negative.
double SecondsUntil(const Saved<std::string>& moment, double absent) {
  if (!moment.Exists()) return absent;
  return std::max(0.0, (Helper::ParseDateTime(moment.Get()) - ServerTime::Now()).TotalSeconds());
}

// A count of zero or less draws nothing, which MakeUpForLastData relies on when the player holds
// more than is due.
void DrawBlueprints(Blueprints& into, int count) {
  using enum EScroll;
  static constexpr std::array KINDS{Weapon, Armor, ModuleChip, DroneChip, Engine, Battery};
  for (int i = 0; i < count; ++i) ++into[Utils::Random(KINDS)];
}

Package Bundle(int coins, const Blueprints& blueprints) {
  Package bundle;
  bundle.Add(CurrencyPackage(EMoney::Coin, coins));
  for (const auto& [kind, count] : blueprints) bundle.Add(ScrollPackage(kind, count));
  return bundle;
}

}  // namespace

void TimeRewardsOfflineData::Fields(engine::FieldList& f) {
  f("NextTimeClaim_Normal", NextTimeClaim_Normal)("NextTimeClaim_Ads", NextTimeClaim_Ads);
  f("totalTimePlayGame", totalTimePlayGame)("totalCoinReceive", totalCoinReceive);
  f("dictScrollReceive", dictScrollReceive)("counterBlueprint", counterBlueprint);
}

TimeRewardsOfflineData TimeRewardsOfflineData::GetData() {
  const auto stored = PREF_DATA_TIME_REWARDS_OFFLINE_SERVER.Find();
  TimeRewardsOfflineData data = stored.value_or(TimeRewardsOfflineData());
  if (!stored) data.CoppyFromLastData();
  // Only the upper ends are cut: a record can't ask for a longer wait than a fresh claim would,
  // nor hold more growing time than a full window.
  data.NextTimeClaim_Normal = std::min(data.NextTimeClaim_Normal, NORMAL_WAIT);
  data.NextTimeClaim_Ads = std::min(data.NextTimeClaim_Ads, ADS_WAIT);
  data.totalTimePlayGame = std::min(data.totalTimePlayGame, WINDOW);
  data.MakeUpForLastData();
  return data;
}

void TimeRewardsOfflineData::SaveData() const { PREF_DATA_TIME_REWARDS_OFFLINE_SERVER.Set(*this); }

void TimeRewardsOfflineData::CoppyFromLastData() {
  // The sign is dropped because MakeUpForLastData stores -1 under this key as its mark, and that
  // mark must not become a negative pile.
  totalCoinReceive = std::abs(LAST_COINS.Get());
  dictScrollReceive = LAST_BLUEPRINTS.Get();
  counterBlueprint = std::abs(LAST_COUNTER.Get());
  const auto left = ParseTimeSpan(LAST_WINDOW.Get());
  // The old value is the time left in the window. Unreadable text counts as a full window with
  // nothing used, more than a window as all used up, and a negative rest as 0.
  totalTimePlayGame = !left ? WINDOW : left->TotalSeconds() > WINDOW ? 0 : std::max(0.0, left->TotalSeconds());
  NextTimeClaim_Normal = SecondsUntil(PREF_NEXT_TIME_CLAIM_TIME_REWARDS_NORMAL, NORMAL_WAIT);
  NextTimeClaim_Ads = SecondsUntil(PREF_NEXT_TIME_CLAIM_TIME_REWARDS_BY_ADS, ADS_WAIT);
}

// Earlier versions could hold less than the time had earned. That is made up for once.
void TimeRewardsOfflineData::MakeUpForLastData() {
  // Whole minutes only, then rounded up: 200 seconds used are 3 minutes, which at a rate of 2.5
  // give 7.5 and so 8 coins.
  const int coins = static_cast<int>(std::ceil(Rate() * static_cast<float>(static_cast<int>(SecondsUsed()) / 60)));
  if (totalCoinReceive != coins && LAST_COINS.Exists() && LAST_COINS.Get() >= 0) {
    totalCoinReceive = std::max(totalCoinReceive, coins);
    // The negative mark fails the check above on the next load, so the coins are raised once at
    // most.
    LAST_COINS.Set(-1);
  }
  int lacking = coins / TIME_REWARD_BLUEPRINT_RATE;
  for (const auto& [kind, count] : dictScrollReceive) lacking -= count;
  const Saved<std::string> lastBlueprints(LAST_BLUEPRINTS.Key());
  if (lacking != 0 && !lastBlueprints.Get().empty()) {
    DrawBlueprints(dictScrollReceive, lacking);
    lastBlueprints.Set("");
  }
}

float TimeRewardsOfflineData::Rate() {
  const TalentService& talents = Player::Instance->talents;
  return talents.GetLevelTalent(ETalentType::TimeReward) > 0 ? talents.GetValueTalent(ETalentType::TimeReward)
                                                             : TIME_REWARDS_ONLINE_DEFAULT_COIN;
}

// Fractions of a coin are dropped on each call. Coins also run through counterBlueprint, whose
// remainder carries over: if a blueprint took 100 coins, a counter at 80 plus 50 new coins would
// draw one and keep 30.
void TimeRewardsOfflineData::CalculateTimeRewardOnline(double minutes) {
  if (minutes <= 0) return;
  const int coins = static_cast<int>(Rate() * minutes);
  totalCoinReceive += coins;
  counterBlueprint += coins;
  DrawBlueprints(dictScrollReceive, counterBlueprint / TIME_REWARD_BLUEPRINT_RATE);
  counterBlueprint %= TIME_REWARD_BLUEPRINT_RATE;
}

// The time left can fall below zero when the last step is longer than what remained, so the result
// is capped at a full window.
double TimeRewardsOfflineData::SecondsUsed() const { return std::min(WINDOW - totalTimePlayGame, WINDOW); }

Package TimeRewardsOfflineData::Pile() const { return Bundle(totalCoinReceive, dictScrollReceive); }

// Worth the configured hours at today's rate, without touching the pile or its counter. Three
// hours at 2 coins a minute would be 360 coins.
Package TimeRewardsOfflineData::DrawBonus() {
  const int coins = static_cast<int>(Rate() * (MAX_TIME_RECEIVE_TIME_REWARDS_BY_VIDEO_ADS * 60));
  Blueprints blueprints;
  DrawBlueprints(blueprints, coins / TIME_REWARD_BLUEPRINT_RATE);
  return Bundle(coins, blueprints);
}

// Members not named here return to their defaults, so the pile restarts at 1 coin with no
// blueprints and an empty counter. The video's wait is carried over by hand.
void TimeRewardsOfflineData::ClaimRewardNormal() {
  *this = {.NextTimeClaim_Normal = NORMAL_WAIT, .NextTimeClaim_Ads = NextTimeClaim_Ads, .totalTimePlayGame = WINDOW};
}

void TimeRewardsOfflineData::ClaimRewardAds() { NextTimeClaim_Ads = ADS_WAIT; }

}  // namespace ZD
