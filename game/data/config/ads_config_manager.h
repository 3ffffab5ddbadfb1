// Limits and waits of what can be had by watching videos.
#pragma once

#include "engine/core/fields.h"

namespace ZD {

struct SmuggleShopRemoteConfig {
  int timeResetPerDay = 1, adsCooldown = 5 /* minutes for each video watched */, totalAdsPack = 3;
  void Fields(engine::FieldList& f);
};
struct LuckyWheelRemoteConfig {
  int maxAdsSpin = 8, adsCooldown = 5;  // minutes
  void Fields(engine::FieldList& f);
};
struct DailyPackRemoteConfig {
  int maxAds = 2, adsCooldown = 30;  // minutes
  void Fields(engine::FieldList& f);
};

namespace AdsConfigManager {

inline constexpr int LIMIT_BUY_GAS_BY_WATCH_AD = 4;
inline constexpr int MAX_SHOP_COIN_FREE_WATCH_ADS = 3;
inline constexpr int MAX_TIME_RECEIVE_TIME_REWARDS_BY_VIDEO_ADS = 3;
inline constexpr int TIME_REWADS_COOLDOWN_VIDEO_ADS = 14400;  // seconds
inline constexpr int MAX_ADS_PLAY_MODE_BOSS = 3;

SmuggleShopRemoteConfig SMUGGLE_SHOP_REMOTE_CONFIG();
int SMUGGLE_SHOP_RESET_COST();
LuckyWheelRemoteConfig LUCKY_WHEEL_REMOTE_CONFIG();
DailyPackRemoteConfig DAILY_PACK_REMOTE_CONFIG();
int MAXIMUM_ADS_UNLOCK_VEHICLE_DESERT_PATROL_VEHICLE();
int MAXIMUM_OPEN_ADS_VEHICLE_DESERT_PATROL_VEHICLE();  // a day
int TIME_DELAY_ADS_UNLOCK_DESERT_PATROL_VEHICLE();     // seconds

}  // namespace AdsConfigManager

}  // namespace ZD
