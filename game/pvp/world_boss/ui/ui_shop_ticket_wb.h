// Tickets for the world boss: once a day for a video, once for cash, and as a pack at any time.
#pragma once

#include "engine/core/object.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class UIShopTicketWB : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  void UpdateAdsButton();
  void UpdateCashButton();
  void UpdateMoneyButton();
  void UpdateResetDaily();
  void WatchAds();
  void PurchaseByCash();
  void BuyByMoney();

  engine::Ref<engine::Button> btnBuyByAds, btnBuyByCash, btnBuyByMoney;
  engine::Ref<engine::Label> txtTicket_Ads, txtCount_Ads, txtTicket_Cash, txtCount_Cash, txtTicket_Pack;
  engine::Ref<engine::Object> objAds;
};

}  // namespace ZD
