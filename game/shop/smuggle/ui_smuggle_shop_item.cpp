/*
 * Shows one slot of the smuggler's shop and starts its purchase. The same class serves the three
 * kinds of slot, and the fields that are set decide which one it shows. Cash and video go through
 * the controller's Buy and show what the trade gave, while real money goes through IAPManager once
 * the pack's id has been saved. The video can also be started from a row in the popup of all
 * videos, which ends in the same ReciveAds.
 */
#include "game/shop/smuggle/ui_smuggle_shop_item.h"

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/core/utils/amount_text.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/trade.h"
#include "game/services/ads/ads_manager.h"
#include "game/services/offers/ads_rw_item.h"
#include "game/shop/offers/element_daily_pack_item.h"
#include "game/shop/offers/offer_cell.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/smuggle/smuggle_pack_controller.h"
#include "game/shop/starter_pack/pack_controller.h"
#include "game/shop/store/iap_manager.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/price_button.h"

namespace ZD {

static SmugglePackController& Shop() { return SmugglePackController::Current(); }

// The video's slot as a row of the popup of all videos.
class SmuggleShopAdsItem : public AdsRwItem {
 public:
  bool IsListed() const override { return PackController::IsSmuggleShopActive(); }
  bool Noti() const override { return Shop().CanBuySmugglePack(); }
  std::string CoolDown() const override {
    // With no video left today, the next one comes with the daily draw, so the row counts down to
    // that.
    if (!Shop().AdsToday()) return Shop().ConvertTimeCooldown();
    return !Noti() && Shop().AdsCooldown() > 0 ? Shop().ConvertAdsCoolDown() : "";
  }
  std::string Count() const override {
    // adsIndex is the number of the next video, so an index of 1 means that 0 have been watched.
    const int watched = Shop().adsIndex() - 1;
    return Shop().AdsToday() ? Progress(watched, GameConfigManager::SMUGGLE_SHOP_TOTAL_ADS()) : "";
  }

 protected:
  void Pay(engine::Vec2 /*from*/) override { UISmuggleShopItem::ReciveAds(); }
};

static const engine::Registered<UISmuggleShopItem> registered;
static const AdsOffer<SmuggleShopAdsItem> adsOffer;

void UISmuggleShopItem::Fields(engine::FieldList& f) {
  f("item", item)("gOn", gOn)("btnBuyOff", btnBuyOff)("btnBuy", btnBuy)("txtFakePrice", txtFakePrice);
  f("txtpercentDiscount", txtpercentDiscount)("freeText", freeText)("txtAdsCountdown", txtAdsCountdown)("offer", offer);
  f("BtnBuyByCash", &UISmuggleShopItem::BtnBuyByCash)("BtnWatchAdClicked", &UISmuggleShopItem::BtnWatchAdClicked);
}

void UISmuggleShopItem::ShowPack(ESmugglePack slot) {
  packType = slot;
  // An item with an offer is for real money, one with btnBuy is for cash, and one with neither is
  // the video's. The order matters, because the offer's branch returns before item, gOn and
  // btnBuyOff are touched.
  if (offer) return LoadStateIAP();
  item->item->Init(*Shop().GetReward(slot).at(0));
  // A video that is still waiting does not count as used up here, although gOn and btnBuyOff below
  // already show it as not to be had now.
  item->SetStatus(!Shop().CanBuySToday(slot));
  gOn->SetActive(Shop().CanBuySmugglePack(slot));
  btnBuyOff->SetActive(!Shop().CanBuySmugglePack(slot));
  if (btnBuy) return LoadStateCash();
  // ShowPack may run again for the same item; without the removal each run would add another call
  // of ShowAdsTime per tick.
  Shop().OnValueChangeTimer.RemoveAll(this);
  Shop().OnValueChangeTimer.Add(this, &UISmuggleShopItem::ShowAdsTime);
  ShowAdsTime();
}

void UISmuggleShopItem::LoadStateCash() {
  const ConfigSmuggleShop& pack = Shop().Pack(packType);
  btnBuy->SetPrice(EMoney::Cash, pack.saleCost());
  txtFakePrice->SetText(AmountText(pack.baseCost));
  txtpercentDiscount->SetText(engine::Format("-{0}%", pack.discount));
}

void UISmuggleShopItem::LoadStateIAP() {
  const ConfigSmuggleShop& pack = Shop().Pack(packType);
  offer->txtTitle->SetKey("title_smuggle_" + std::string(engine::NameOf(packType)));
  // The button has to go through BtnBuyIAP, as a direct purchase would skip saving the pack's id.
  offer->btnBuy->inPlaceOfBuy = [this] { BtnBuyIAP(); };
  offer->Show({.productId = pack.ProductId,
               .salePercent = static_cast<float>(pack.discount),
               .isSold = !Shop().CanBuySmugglePack(packType),
               .rewards = Shop().GetReward(packType)});
}

void UISmuggleShopItem::ShowAdsTime() {
  const char* later = Shop().AdsToday() ? "notify_free_time_open_chest" : "title_no_turn";
  freeText->SetKey(Shop().CanBuySmugglePack() ? "title_free" : later, "");  // the time stands below it
  txtAdsCountdown->SetText(Shop().ConvertAdsCoolDown());
}

void UISmuggleShopItem::BtnBuyByCash() {
  Trade trade = Shop().Buy(packType);
  // A trade that does not go through ends here, before rewards or the message of success are
  // shown.
  if (!MakeOrOffer(trade)) return;
  Utils::ShowRewardBasePackage(trade.Given());
  ToastManager::ShowKey("title_purchase_success");
}

void UISmuggleShopItem::BtnBuyIAP() {
  // Has to come before the purchase: when the payment arrives, LoadDataBuyPack reads this id to
  // find the pack, even if the slot has been redrawn meanwhile.
  Shop().SaveDataBuyPack(packType);
  IAPManager::PurchaseNew(Shop().Pack(packType).ProductId,
                          {this, [] { ToastManager::ShowKey("txt_checkout_rewards"); }});
}

void UISmuggleShopItem::BtnWatchAdClicked() { AdsManager::ShowVideoOrTell(ReciveAds, "video_shop_smuggle"); }

// Static, so that the row in the popup of all videos can call it without an item. The trade is
// made anew at this moment, so the reward is that of the pack the slot holds once the video is
// over.
void UISmuggleShopItem::ReciveAds() {
  Trade trade = Shop().Buy(ESmugglePack::Ads_Pack);
  if (trade.Make()) Utils::ShowRewardBasePackage(trade.Given());
}

}  // namespace ZD
