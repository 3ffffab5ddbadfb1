// More gas: for cash as often as the player likes, for a video a few times a day.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class PriceButton;

class UIBuyGasPopup : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  void UpdateButton();
  void BtnBuyByGemClicked();
  void BtnWatchAdClicked();

  engine::Ref<PriceButton> btnBuyByGem;
  engine::Ref<engine::Button> btnWatchAd;
  engine::Ref<engine::Label> txtRemainingCount, txtByGemQuantity, txtByWatchAdQuantity;
  engine::Ref<engine::Object> objAds;
};

}  // namespace ZD
