/*
 * Fills the rows that sell the packs of a day, week or month. ShowPack asks the controller for the
 * current pack of the row's packType and passes it through LoadState as an Offer, which sets
 * title, offer cell and tint. Whether the pack is sold is read anew each time, so a row follows a
 * change only when ShowPack runs again. The row with a video button also listens to the daily
 * timer to keep its cooldown current.
 */
#include "game/shop/daily/timed_pack_items.h"

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/services/ads/ads_manager.h"
#include "game/shop/daily/daily_pack_controller.h"
#include "game/shop/daily/pack_tables.h"
#include "game/shop/daily/period_pack_controller.h"
#include "game/shop/offers/product_button.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD {

static const engine::Registered<UIDailyPackItem> daily;
static const engine::Registered<UIWeeklyPackItem> weekly;
static const engine::Registered<UIMonthlyPackItem> monthly;

static void ToastCheckout() { ToastManager::ShowKey("txt_checkout_rewards"); }

void TimedPackItem::Fields(engine::FieldList& f) {
  OfferCell::Fields(f);
  f("packType", packType);
}

// The tint is set in both cases, because the same row is shown again once a new period puts its
// pack back on sale.
void TimedPackItem::LoadState(const std::string& titleKey, const Offer& offer) {
  txtTitle->SetKey(titleKey);
  Show(offer);
  object.Need<engine::Image>().color = offer.isSold ? engine::Color{0.65f, 0.65f, 0.65f} : engine::Color();
}

// Pack, note and sold state are read in one go, so the note names the pack the row displays.
void TimedPackItem::ShowPackOf(const PeriodPackController& period) {
  const DataElementWeeklyShop& pack = period.GetInfoPack(packType);
  LoadState("name_pack_" + std::string(engine::NameOf(packType)), {.productId = pack.productId,
                                                                   .salePercent = pack.sale,
                                                                   .note = period.Note(packType),
                                                                   .isSold = !period.CanBuyDailyPack(packType)});
}

void UIWeeklyPackItem::ShowPack() { ShowPackOf(WeeklyPackController::Current()); }
void UIMonthlyPackItem::ShowPack() { ShowPackOf(MonthlyPackController::Current()); }

void UIDailyPackItem::Fields(engine::FieldList& f) {
  TimedPackItem::Fields(f);
  f("btnWatchAd", btnWatchAd)("btnAdsCooldown", btnAdsCooldown)("textAdsCooldown", textAdsCooldown);
  f("BtnWatchAdClicked", &UIDailyPackItem::BtnWatchAdClicked);
}

void UIDailyPackItem::OnCreated() {
  btnBuy->OnBought.Add(this, ToastCheckout);
  if (btnWatchAd) DailyPackController::Current().OnValueChangeTimer.Add(this, &UIDailyPackItem::ShowAdsCooldown);
}

// A row with btnWatchAd is paid by video: its sale is 0 instead of 80, and the buy button gives
// way to the video button.
void UIDailyPackItem::ShowPack() {
  constexpr float SALE = 80;
  const DailyPackController& shop = DailyPackController::Current();
  const ConfigDailyShop& pack = shop.Pack(packType);
  const bool isSold = !shop.CanBuyDailyPack(packType);
  LoadState(pack.Title, {pack.ProductId, btnWatchAd ? 0 : SALE, shop.Note(), isSold, pack.GetReward()});
  if (!btnWatchAd) return;
  btnBuy->object.SetActive(false);
  btnWatchAd->SetActive(!isSold);
  ShowAdsCooldown();
}

void UIDailyPackItem::ShowAdsCooldown() {
  const DailyPackController& shop = DailyPackController::Current();
  btnAdsCooldown->SetActive(!shop.CanBuyDailyPack() && shop.HaveNextAds() && shop.ShowCooldown());
  if (btnAdsCooldown->IsActive()) textAdsCooldown->SetText(shop.ConvertAdsCooldown());
}

void UIDailyPackItem::BtnWatchAdClicked() {
  // The pack is fixed at the tap, so a day that turns during the video doesn't change what is
  // claimed. It is held by pointer and must stay in place until then. The row itself isn't
  // captured, so it may be gone by that time.
  auto pay = [shown = &DailyPackController::Current().Pack(packType)] {
    const PackageList given = DailyPackController::Current().ClaimSupport(*shown);
    // An empty list means nothing was claimed, so neither rewards nor toast appear.
    if (given.empty()) return;
    Utils::ShowRewardBasePackage(given);
    ToastCheckout();
  };
  AdsManager::ShowVideo(pay, "video_shop_daily_pack");
}

}  // namespace ZD
