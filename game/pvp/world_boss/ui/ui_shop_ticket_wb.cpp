#include "game/pvp/world_boss/ui/ui_shop_ticket_wb.h"

#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/data/tables/world_boss.h"
#include "game/pvp/world_boss/season/world_boss_controller.h"
#include "game/services/ads/ab_test_ads_controller.h"
#include "game/services/ads/ads_manager.h"
#include "game/shop/store/iap_manager.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/window.h"

namespace ZD {

using Season = WorldBossController;

static const RegisteredWindow<UIShopTicketWB> registered{"UI/07 UIWorldBoss/UIShopTicketWB"};

void UIShopTicketWB::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("btnBuyByAds", btnBuyByAds)("txtTicket_Ads", txtTicket_Ads)("txtCount_Ads", txtCount_Ads)("objAds", objAds);
  f("btnBuyByCash", btnBuyByCash)("txtTicket_Cash", txtTicket_Cash)("txtCount_Cash", txtCount_Cash);
  f("btnBuyByMoney", btnBuyByMoney)("txtTicket_Pack", txtTicket_Pack)("WatchAds", &UIShopTicketWB::WatchAds);
  f("PurchaseByCash", &UIShopTicketWB::PurchaseByCash)("BuyByMoney", &UIShopTicketWB::BuyByMoney);
}

void UIShopTicketWB::Show() {
  UIBase::Show();
  UpdateAdsButton();
  UpdateCashButton();
  UpdateMoneyButton();
  Messages::EVENT_RESET_DAILY.Listen(this, &UIShopTicketWB::UpdateResetDaily);
  objAds->SetActive(!ABTestAdsController::Current().IsUserNewActive);
}

static void ShowTickets(engine::Label& label, int count) {
  label.SetMarkup(engine::Format("<color=yellow>{0}</color>", count));
}

static void ShowLimit(engine::Button& button, engine::Label& label, int bought, int most) {
  button.SetInteractable(bought < most);
  label.SetText(engine::Format("({0}/{1})", bought, most));
}

void UIShopTicketWB::UpdateAdsButton() {
  ShowTickets(*txtTicket_Ads, Tables::dataWorldBoss->NumTicket_Ads);
  ShowLimit(*btnBuyByAds, *txtCount_Ads, Season::GetCountBuyTicketByAds(), Season::MAX_COUNT_BUY_TICKET_BY_ADS);
}

void UIShopTicketWB::UpdateCashButton() {
  btnBuyByCash->object.Need<PriceButton>().SetPrice(EMoney::Cash, Tables::dataWorldBoss->CashBuyTicket);
  ShowTickets(*txtTicket_Cash, Tables::dataWorldBoss->NumTicket_Cash);
  ShowLimit(*btnBuyByCash, *txtCount_Cash, Season::GetCountBuyTicketByCash(), Season::MAX_COUNT_BUY_TICKET_BY_CASH);
}

void UIShopTicketWB::UpdateMoneyButton() {
  btnBuyByMoney->SetText(IAPManager::GetPrice(Tables::dataWorldBoss->IDPack));
  ShowTickets(*txtTicket_Pack, Tables::dataWorldBoss->NumTicket_Pack);
}

void UIShopTicketWB::UpdateResetDaily() {
  UpdateAdsButton();
  UpdateCashButton();
}

// The video pays also when the window has gone.
void UIShopTicketWB::WatchAds() {
  const auto pay = [shop = engine::Ref(this)] {
    Season::TicketsForVideo().Make();
    if (shop) shop->UpdateAdsButton();
  };
  AdsManager::ShowVideo(pay, "video_ticket_world_boss");
}

void UIShopTicketWB::PurchaseByCash() {
  if (Trade trade = Season::TicketsForCash(); MakeOrOffer(trade)) UpdateCashButton();
}

void UIShopTicketWB::BuyByMoney() { IAPManager::PurchaseNew(Tables::dataWorldBoss->IDPack); }

}  // namespace ZD
