/*
 * Reads the limits and waits for rewarded videos from the remote settings whenever they are asked
 * for, so a changed setting counts from the next call. Records come as JSON from PlayFab, single
 * numbers from GetIntConfig with a default beside the key.
 */
#include "game/data/config/ads_config_manager.h"

#include "game/data/config/config_record.h"
#include "game/data/config/remote_config.h"

namespace ZD::AdsConfigManager {

using namespace PembrinRemoteConfig;

SmuggleShopRemoteConfig SMUGGLE_SHOP_REMOTE_CONFIG() {
  // An empty text makes ConfigRecord read {} instead, so the initial values in the struct are the
  // defaults: 1, 5 and 3.
  return ConfigRecord<SmuggleShopRemoteConfig>(PlayfabStringConfig("SMUGGLE_SHOP_REMOTE_CONFIG", ""));
}
int SMUGGLE_SHOP_RESET_COST() { return GetIntConfig("SMUGGLE_SHOP_RESET_COST", 30); }
LuckyWheelRemoteConfig LUCKY_WHEEL_REMOTE_CONFIG() {
  return ConfigRecord<LuckyWheelRemoteConfig>(PlayfabStringConfig("LUCKY_WHEEL_REMOTE_CONFIG", ""));
}
DailyPackRemoteConfig DAILY_PACK_REMOTE_CONFIG() {
  return ConfigRecord<DailyPackRemoteConfig>(PlayfabStringConfig("DAILY_PACK_REMOTE_CONFIG", ""));
}
int MAXIMUM_ADS_UNLOCK_VEHICLE_DESERT_PATROL_VEHICLE() {
  // Settings are found by the key exactly as spelt here, which differs from the function's name.
  return GetIntConfig("max_ads_unlock_desrt_patrol_vehicle", 70);
}
int MAXIMUM_OPEN_ADS_VEHICLE_DESERT_PATROL_VEHICLE() { return GetIntConfig("max_ads_open_desrt_patrol_vehicle", 5); }
int TIME_DELAY_ADS_UNLOCK_DESERT_PATROL_VEHICLE() {
  return GetIntConfig("time_delay_ads_unlock_desrt_patrol_vehicle", 180);
}

}  // namespace ZD::AdsConfigManager

namespace ZD {

void SmuggleShopRemoteConfig::Fields(engine::FieldList& f) {
  // The quoted names are those of the JSON. A member missing from this list would keep its initial
  // value whatever the server sends.
  f("timeResetPerDay", timeResetPerDay)("adsCooldown", adsCooldown)("totalAdsPack", totalAdsPack);
}

void LuckyWheelRemoteConfig::Fields(engine::FieldList& f) { f("maxAdsSpin", maxAdsSpin)("adsCooldown", adsCooldown); }

void DailyPackRemoteConfig::Fields(engine::FieldList& f) { f("maxAds", maxAds)("adsCooldown", adsCooldown); }

}  // namespace ZD
