// Sells the starter pack.
#pragma once

#include "game/shop/offers/offer_popup.h"

namespace ZD {

class PopupStarterPack : public OfferPopup {
 public:
  void Show() override;
  void Hide() override;
};

}  // namespace ZD
