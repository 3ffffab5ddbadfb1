// The cell that sells hours of idle coins: for cash, the smallest for a video.
#pragma once

#include "engine/core/component.h"
#include "game/data/ids/shop_ids.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace ZD {

class NotifyDot;
class PriceButton;
struct IAPCoinConfig;

void OfferCashArea();  // says that cash is lacking, and leads to where the shop's page sells it

class ShopCoinItemScript : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { InitData(); }

 private:
  const IAPCoinConfig& Config() const;
  bool IsFree() const { return shopCoinType == EShopCoin::Reward_5h_Free; }
  void InitData();
  void ShowFreeCount();
  void BuyByCash();
  void Buy();
  void BuyByAds();

  EShopCoin shopCoinType = EShopCoin::Reward_5h_Free;
  engine::Ref<engine::Label> txtQuantity, labelTextCoolDown;
  engine::Ref<engine::Object> imgIcon;
  engine::Ref<PriceButton> btnBuy;
  engine::Ref<engine::Button> btnWatchAd;
  engine::Ref<NotifyDot> goFreeAvaiable;
};

}  // namespace ZD
