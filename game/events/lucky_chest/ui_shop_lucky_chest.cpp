/*
 * Fills the shop's cells with the lucky chest's packs and takes payment by store purchase, cash or
 * watched videos. UIShopLuckyChest hands each cell its pack at Show and closes when the event
 * ends. A LuckyChestPack keeps a copy of the pack, and its kind decides both how the price is
 * drawn and what a press does. Cash and videos go through LuckyChestController, and what it gives
 * is shown; a store purchase is handed to IAPManager.
 */
#include "game/events/lucky_chest/ui_shop_lucky_chest.h"

#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/render/picture.h"
#include "engine/time/format.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"
#include "game/events/lucky_chest/lucky_chest_controller.h"
#include "game/events/small_games/token_shop.h"
#include "game/online/context.h"
#include "game/services/ads/ads_manager.h"
#include "game/shop/store/iap_manager.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static LuckyChestController& Chest() { return LuckyChestController::Current(); }

class LuckyChestPack : public engine::Component {
 public:
  void InitPack(const ShopPackLuckyChest& pack);

  void Fields(engine::FieldList& f) override;

 private:
  PriceButton& Price() const { return btnBuy->object.Need<PriceButton>(); }
  void UpdateTime();
  void BuyPack();
  void BuyByCash();
  void WatchVideo();

  engine::Ref<UIResourceItem> item;
  engine::Ref<engine::Label> txtQuantity, countDownAds;
  engine::Ref<engine::Button> btnBuy;
  engine::Asset<engine::Picture> iconAds;
  ShopPackLuckyChest cachePack;
};

static const engine::Registered<LuckyChestPack> registeredPack;
static const RegisteredWindow<UIShopLuckyChest> registered{"UI/UI NEW/UI Popup Shop Lucky Chest"};

void LuckyChestPack::Fields(engine::FieldList& f) {
  f("item", item)("txtQuantity", txtQuantity)("countDownAds", countDownAds)("btnBuy", btnBuy)("iconAds", iconAds);
  f("BuyPack", &LuckyChestPack::BuyPack);
}

void LuckyChestPack::InitPack(const ShopPackLuckyChest& pack) {
  cachePack = pack;
  item->Init(*pack.GetRewards());
  item->DisableTextDes();
  txtQuantity->SetText(engine::Format("x{0}", pack.Quantity()));
  // Store and cash prices are set once, so both kinds return before the subscriptions below, which
  // only video packs get.
  if (pack.IsIAP()) return Price().SetText(IAPManager::GetPrice(pack.IDPack()));
  if (pack.IsCash()) return Price().SetPrice(EMoney::Cash, pack.CostCash());
  UpdateTime();
  Chest().ChangeKeyOrChest.Add(this, &LuckyChestPack::UpdateTime);
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &LuckyChestPack::UpdateTime);
}

void LuckyChestPack::UpdateTime() {
  // Having no turns left outranks the wait: the button is off in both cases, but the countdown
  // shows only during a wait.
  const bool isOver = Chest().IsMaxAds(), waits = !isOver && !Chest().CanBuyAdsPack();
  btnBuy->SetInteractable(!isOver && !waits);
  countDownAds->SetText(waits ? Chest().CountDownAds() : "");
  if (isOver) return Price().SetText(Translate("title_no_turn"));
  // For a video pack CostCash is the number of videos it takes, so 2 watched of 5 reads "2/5".
  // CurrentAdsDay gives the videos counted toward the next pack, not those of the day.
  Price().SetText(engine::Format("{0}/{1}", Chest().CurrentAdsDay(), cachePack.CostCash()), iconAds);
}

void LuckyChestPack::BuyPack() {
  if (!Context::CheckNetwork()) return ToastManager::ShowKey("lb_check_network");
  if (cachePack.IsAds()) return WatchVideo();
  if (cachePack.IsCash()) return BuyByCash();
  IAPManager::PurchaseNew(cachePack.IDPack());
}

static void ShowGiven(const PackageList& given) {
  // A video that doesn't complete the pack gives an empty list, and then nothing pops up.
  if (!given.empty()) Utils::ShowRewardBasePackage(given);
}

void LuckyChestPack::BuyByCash() {
  if (HasCashOrOfferMiniShop(cachePack.CostCash())) ShowGiven(Chest().BuyByCash(cachePack));
}

void LuckyChestPack::WatchVideo() {
  if (AdsManager::IsShowingAds()) return;
  // The callback holds its own copy of the pack and no pointer to the cell, so it doesn't need the
  // cell to outlive the video.
  AdsManager::ShowVideoOrTell([pack = cachePack] { ShowGiven(Chest().WatchAdsPack(pack)); }, "video_lucky_chest");
}

void UIShopLuckyChest::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("lstItem", lstItem);
}

void UIShopLuckyChest::Show() {
  UIBase::Show();
  // Pack i goes to cell i, so packShop must have at least as many entries as lstItem.
  for (size_t i = 0; i < lstItem.size(); ++i) lstItem[i]->InitPack(Tables::dataLuckyChest->packShop.at(i));
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &UIShopLuckyChest::Tick);
}

void UIShopLuckyChest::Tick() {
  if (!Chest().IsOpen()) Hide();
}

}  // namespace ZD
