/*
 * Builds the offers from two sources: a table that fixes their order and texts, and a registry of
 * the types that exist. An AdsOffer object enters its maker in the registry under its class name
 * while static objects are built. The constructor then walks the table and makes those it finds,
 * so it must run after the registrations, or offers will be absent.
 */
#include "game/services/offers/ads_reward_manager.h"

#include <algorithm>
#include <map>

#include "game/core/clock/timed_controllers.h"

namespace ZD {

static const Timed<AdsRewardManager> registered;

namespace {

constexpr AdsOfferInfo OFFERS[] = {
    {"ShopCoinAdsItem", "lb_free_coin", "desc_ads_free_coin", "icons/coin", "video_shop_coin"},
    {"GasAdsItem", "lb_free_gas", "desc_ads_free_gas", "icons/gas", "video_shop_gas"},
    {"ShopChestSilverAdsItem", "name_silver_chest", "desc_ads_silver_chest", "ads/silver_chest", "video_shop_chest"},
    {"ShopChestGoldAdsItem", "name_golden_chest", "desc_ads_golden_chest", "icons/golden_chest", "video_shop_chest"},
    {"LuckyWheelAdsItem", "tit_lucky_wheel", "desc_ads_lucky_wheel", "ads/wheel", "video_lucky_wheel"},
    {"DailyLoginAdsItem", "daily_login_title", "desc_ads_daily_login", "ads/calendar", "x2_daily_login"},
    {"DailyPackAdsItem", "daily_pack_title", "desc_ads_daily_pack", "ads/parcel", "video_shop_daily_pack"},
    {"SmuggleShopAdsItem", "title_smuggle_shop", "desc_ads_smuggle_shop", "ads/sack", "video_shop_smuggle"},
    {"OnlineRewardAdsItem", "tit_online_reward", "desc_ads_online_reward", "rewards/tea", "video_online_reward"},
    {"OfflineRewardAdsItem", "title_time_reward_3h", "desc_ads_time_reward_3h", "ads/moon", "video_online_reward"},
    {"DesertPatrolAdsItem", "vehicle_name_DESERT_PATROL_VEHICLE", "desc_ads_desert_patrol",
     "vehicles/desert_patrol_vehicle_body", "video_unlock_Desert_Patrol"},
    {"CaptainAdsItem", "name_Kofa_Renbri", "desc_ads_captain", "captains/Kofa_Renbri/piece", "video_unlock_captain"},
};

// A static within a function is built at its first use, so an AdsOffer in another source file can
// register before this file's own statics are ready.
std::map<std::string_view, AdsOfferType::Make>& Types() {
  static std::map<std::string_view, AdsOfferType::Make> types;
  return types;
}

}  // namespace

AdsOfferType::AdsOfferType(std::string_view name, Make make) { Types().emplace(name, make); }

AdsRewardManager::AdsRewardManager() {
  for (const AdsOfferInfo& info : OFFERS)
    if (Types().contains(info.name)) offers.emplace_back(Types().at(info.name)())->info = &info;
  // The table's names are unique, so fewer offers than types means that a registered name has no
  // entry: 3 types with 2 found logs the error.
  if (offers.size() < Types().size()) engine::LogError("an offer for a video has registered that isn't in their list");
}

AdsRewardManager& AdsRewardManager::Current() { return TimedControllers::Get<AdsRewardManager>(); }

// An exception from one offer makes the whole count 0 instead of reaching the caller.
int AdsRewardManager::Count() const {
  try {
    return static_cast<int>(std::ranges::count_if(offers, &AdsRwItem::Counts));
  } catch (...) {
    engine::LogException("counting the offers for videos");
    return 0;
  }
}

}  // namespace ZD
