// Sells what a small game is played with: one pack for cash, and two for money. The template is Events/TokenShop.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class ProductButton;

// Whether the player has that much. If not, they are offered the small shop, which leaves the game's windows open.
bool HasCashOrOfferMiniShop(int price);

class TokenShop : public UIBase {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  struct Offer {
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Label> quantity, remaining;

    void ShowQuantity(int amount) const;
    void ShowLimit(int boughtToday, int most) const;
    ProductButton& Product() const;
  };

  void ShowCashPrice(int price) const;

  Offer cash, money1, money2;
};

}  // namespace ZD
