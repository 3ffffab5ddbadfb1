// What the shop gives for a video, as rows of the popup of offers.
#include "game/data/config/game_config_manager.h"
#include "game/data/ids/shop_ids.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/services/offers/ads_rw_item.h"
#include "game/shop/chests/chests.h"
#include "game/shop/daily/daily_pack_controller.h"
#include "game/shop/free/free_coin_ads_controller.h"
#include "game/shop/free/time_free_chest_iap_controller.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

// A row for the coin videos that keeps no state: each answer comes from FreeCoinAdsController, so
// the row agrees with other places that show it.
class ShopCoinAdsItem : public AdsRwItem {
  static FreeCoinAdsController& Videos() { return FreeCoinAdsController::Current(); }

  bool Noti() const override { return Videos().IsReady(); }
  bool Counts() const override { return Videos().CanShowAdsFreeCoin(); }
  int Amount() const override { return FreeCoinAdsController::Coins(); }
  // Empty while a video is ready; otherwise the time to the next video or, with none left, to the
  // reset.
  std::string CoolDown() const override { return Noti() ? "" : Videos().ConvertTimeCooldown(); }
  std::string Count() const override {
    return Counts() ? Progress(Videos().GetWatchedToDay(), GameConfigManager::MAX_SHOP_COIN_FREE_WATCH_ADS) : "";
  }
  void Pay(engine::Vec2 from) override {
    // The setter takes the new total, not a step: 1 becomes 2. It also saves and starts the wait,
    // all before the coins are given.
    Videos().SetWatchedToDay(Videos().GetWatchedToDay() + 1);
    Utils::ReceiveAndShowRewardBasePackage({std::make_shared<CurrencyPackage>(EMoney::Coin, Amount())},
                                           PlacementLog::ADS, from);
  }
};

// The chest is a template argument, so both chests share this code while each row is still a type
// of its own, as AdsOffer needs.
template <EShopChest CHEST>
class ChestAdsItem : public AdsRwItem {
  static TimeFreeChestIAPController& Waits() { return TimeFreeChestIAPController::Current(); }

  bool Noti() const override { return Waits().CanOpenChest_ByAds(CHEST); }
  std::string CoolDown() const override { return Noti() ? "" : Waits().ConvertTimeCooldown(CHEST); }
  bool IsFree() const override { return Chests::AreAdsRemoved(); }
  void Pay(engine::Vec2) override {
    // The chest opens only if PayByVideo accepts the video; on a no, nothing happens.
    if (Chests::PayByVideo(CHEST)) Chests::OpenChest(CHEST);
  }
};
class ShopChestSilverAdsItem : public ChestAdsItem<EShopChest::Silver_Chest> {};
class ShopChestGoldAdsItem : public ChestAdsItem<EShopChest::Golden_Chest> {};

// Offers the same support pack as the row in the daily popup, through the same controller, so a
// claim in one place counts in the other.
class DailyPackAdsItem : public AdsRwItem {
  static DailyPackController& Shop() { return DailyPackController::Current(); }

  bool Noti() const override { return Shop().CanBuyDailyPack(EDailyPackType::SUPPORT); }
  std::string CoolDown() const override {
    if (Noti()) return {};
    // While further videos are left today the time runs to the next one, otherwise to the next
    // day's pack.
    return Shop().HaveNextAds() ? Shop().ConvertAdsCooldown() : Shop().ConvertTimeCooldown();
  }
  std::string Count() const override {
    // The condition is the whole of Noti() or HaveNextAds(). Once neither holds, the progress is
    // left blank and only the cooldown remains.
    return Noti() || Shop().HaveNextAds() ? Progress(Shop().CurrentAds(), GameConfigManager::DAILY_PACK_MAX_ADS()) : "";
  }
  void Pay(engine::Vec2) override {
    // ClaimSupport does the claiming and returns what was given; this call only displays it.
    Utils::ShowRewardBasePackage(Shop().ClaimSupport(Shop().Pack(EDailyPackType::SUPPORT)));
  }
};

// Nothing refers to these objects by name: constructing them at startup is their whole use, so a
// new row needs an object here too.
static const AdsOffer<ShopCoinAdsItem> coins;
static const AdsOffer<ShopChestSilverAdsItem> silverChest;
static const AdsOffer<ShopChestGoldAdsItem> goldenChest;
static const AdsOffer<DailyPackAdsItem> dailyPack;

}  // namespace ZD
