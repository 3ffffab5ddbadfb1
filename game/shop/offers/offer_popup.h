// A window that sells one product under a picture, and closes when it is bought. Its template extends Shop/OfferPopup
// and says {"UISupplyPack": {"replaces": "OfferPopup"}}, its title, Panel/Picture and Panel/Text.
//   void UISupplyPack::Show() { Present({.productId = PackageId, .salePercent = 80}, [] { return SecondsLeft(); }); }
#pragma once

#include <functional>

#include "game/shop/offers/offer_cell.h"
#include "game/ui/ui_base.h"

namespace ZD {

class TimerLabel;

class OfferPopup : public UIBase {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  void Present(const Offer& offer, std::function<double()> secondsLeft = nullptr);  // ends with UIBase::Show

  engine::Ref<OfferCell> cell;

 private:
  engine::Ref<TimerLabel> timer;
};

}  // namespace ZD
