// The button that sells a product: its price, the one before a discount, and the VIP points that come with it. The
// template is Shop/BuyButton.
//   buy->Sell(GameConfigManager::Product("starter_pack"), 80);
#pragma once

#include <functional>
#include <string>

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class ProductButton : public engine::Component {
 public:
  engine::Event<> OnBought;            // after the grant
  std::function<void()> inPlaceOfBuy;  // for a window that asks something first, or grants in a way of its own

  void Sell(std::string productId, float salePercent = 0, std::string note = {});  // the note goes to the grant
  void Purchase();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void InitPrice();
  void Click() { inPlaceOfBuy ? inPlaceOfBuy() : Purchase(); }

  engine::Ref<engine::Label> txtPrice, txtPriceFake, txtVipPoint;  // the last two may be left out
  std::string productId, note;
  float salePercent = 0;
};

}  // namespace ZD
