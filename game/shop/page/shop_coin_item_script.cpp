/*
 * Sells coins in two ways, chosen by the cell's type: the free one pays for a video, the others
 * trade cash. A cash purchase may first ask the player, then makes the trade, and leads to the
 * cash packs if the trade fails. The cell fills itself on enabling and after a talent upgrade or a
 * change of language, and the free one also follows the video timer.
 */
#include "game/shop/page/shop_coin_item_script.h"

#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"
#include "game/core/language_choice.h"
#include "game/core/utils/amount_text.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_type.h"
#include "game/garage/messages.h"
#include "game/profile/trade.h"
#include "game/services/ads/ads_manager.h"
#include "game/shop/free/free_coin_ads_controller.h"
#include "game/shop/store/iap_item_configs.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/widgets/price_button.h"

namespace ZD {

using engine::Translate;

static const engine::Registered<ShopCoinItemScript> registered;

// Only describes the exchange; Make carries it out. BuyByCash tests the same terms that Buy later
// uses.
static Trade CoinsForCash(const IAPCoinConfig& config) {
  Trade trade(PlacementLog::Shop_Coin);
  trade.Take(ECurrency::Cash, config.CashPrice()).Give(CurrencyPackage(EMoney::Coin, config.Coins()));
  return trade;
}

// Chest cells use this notice too. The jump is made without animation.
void OfferCashArea() {
  AskPlayer(Translate("notify_not_enough_cash"), [] { Openers::SnapShopTo(EShopArea::Cash, false); });
}

void ShopCoinItemScript::Fields(engine::FieldList& f) {
  f("shopCoinType", shopCoinType)("txtQuantity", txtQuantity)("labelTextCoolDown", labelTextCoolDown);
  f("imgIcon", imgIcon)("btnBuy", btnBuy)("btnWatchAd", btnWatchAd)("goFreeAvaiable", goFreeAvaiable);
  f("BuyByCash", &ShopCoinItemScript::BuyByCash)("BuyByAds", &ShopCoinItemScript::BuyByAds);
}

const IAPCoinConfig& ShopCoinItemScript::Config() const {
  return *Tables::iapItemConfigs->GetIapCoinConfig(shopCoinType);
}

void ShopCoinItemScript::OnCreated() {
  Messages::EVENT_TALENT_TIME_REWARD_UPGRADE.Listen(this, &ShopCoinItemScript::InitData);
  Messages::EVENT_CHANGE_LANGUAGE.Listen(this, &ShopCoinItemScript::InitData);
  // Only the free cell shows a count and a cooldown, so only it follows the timer.
  if (IsFree()) FreeCoinAdsController::Current().OnValueChangeTimer.Add(this, &ShopCoinItemScript::ShowFreeCount);
}

void ShopCoinItemScript::InitData() {
  txtQuantity->SetText(AmountText(Config().Coins()));
  // Exactly one of the two buttons is active, whichever type the cell has.
  btnBuy->object.SetActive(!IsFree());
  btnWatchAd->object.SetActive(IsFree());
  IsFree() ? ShowFreeCount() : btnBuy->SetPrice(EMoney::Cash, Config().CashPrice());
}

void ShopCoinItemScript::ShowFreeCount() {
  const FreeCoinAdsController& videos = FreeCoinAdsController::Current();
  const int left = GameConfigManager::MAX_SHOP_COIN_FREE_WATCH_ADS - videos.GetWatchedToDay();
  // With a limit of 3 and one video watched the dot shows 2, but 0 whenever no video can be
  // offered.
  goFreeAvaiable->SetCount(videos.CanShowAdsFreeCoin() ? left : 0);
  btnWatchAd->SetInteractable(videos.IsReady());
  // Until the clock's data has loaded a cooldown would mean nothing, so the line stays empty.
  const bool isWaiting = !videos.IsReady() && TimerSystem::Instance->IsLoadDataTimeClientSuccess();
  labelTextCoolDown->SetText(isWaiting ? videos.ConvertTimeCooldown() : "");
}

void ShopCoinItemScript::BuyByCash() {
  // Without enough cash the question is skipped, so the player is not asked to confirm something
  // that then fails; Buy goes straight to the notice.
  if (!CoinsForCash(Config()).CanMake() || !GameConfigManager::ACTIVE_POPUP_CONFIG_BY_CASH()) return Buy();
  // The dialog may outlive the cell, so the callback holds a Ref and tests it before use.
  AskPlayer(Translate("desc_ask_buy"), [cell = engine::Ref(this)] {
    if (cell) cell->Buy();
  });
}

void ShopCoinItemScript::Buy() {
  // The trade is checked again here, because the cash may have changed while the question was
  // open.
  if (!CoinsForCash(Config()).Make()) return OfferCashArea();
  ToastManager::ShowKey("notify_purchase_success");
  // The trade has already given the coins; this only shows them flying, unlike ReceiveReward
  // below.
  Utils::ShowFXReward(ERewardType::Coin, imgIcon->transform.Position());
}

void ShopCoinItemScript::BuyByAds() {
  // Copies the icon's position now and keeps nothing of the cell, which may be gone when the video
  // ends.
  auto pay = [from = engine::Vec2(imgIcon->transform.Position())] {
    FreeCoinAdsController& videos = FreeCoinAdsController::Current();
    videos.SetWatchedToDay(videos.GetWatchedToDay() + 1);
    Utils::ReceiveReward(ERewardType::Coin, FreeCoinAdsController::Coins(), from, PlacementLog::Shop_Coin);
  };
  AdsManager::ShowVideo(pay, "video_shop_coin");
}

}  // namespace ZD
