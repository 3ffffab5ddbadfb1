// One slot of the smuggler's shop. Its three templates, below Shop/Smuggle/, have only what their kind needs.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class ElementDailyPackItem;
class OfferCell;
class PriceButton;
enum class ESmugglePack;

class UISmuggleShopItem : public engine::Component {
 public:
  void ShowPack(ESmugglePack slot);
  void Fields(engine::FieldList& f) override;

  static void ReciveAds();  // after the video

 private:
  void LoadStateCash();
  void LoadStateIAP();
  void ShowAdsTime();
  void BtnBuyByCash();
  void BtnBuyIAP();
  void BtnWatchAdClicked();

  ESmugglePack packType{};
  engine::Ref<ElementDailyPackItem> item;
  engine::Ref<engine::Object> gOn, btnBuyOff;  // while it can be taken, and else
  engine::Ref<PriceButton> btnBuy;
  engine::Ref<engine::Label> txtFakePrice, txtpercentDiscount;
  engine::Ref<engine::Label> freeText, txtAdsCountdown;
  engine::Ref<OfferCell> offer;
};

}  // namespace ZD
