// The cell that sells a pack of cash.
#pragma once

#include "engine/core/component.h"
#include "game/data/ids/shop_ids.h"

namespace engine {
class Label;
}

namespace ZD {

class ProductButton;
class TitleInfoSaleCashShop;
struct IAPCashConfig;

// Fills itself on each enabling, so a promo or sale that changed while it was hidden shows
// correctly.
class ShopCashItemScript : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { InitData(); }

 private:
  // Follows the table's answer without a test, so shopCashType must have a row there.
  const IAPCashConfig& Config() const;
  void InitData();
  void Buy();
  void Receive();

  // Which pack the cell sells; Fields exposes it, so one class serves each of the cells.
  EShopCash shopCashType = EShopCash::Cash_Pack_0;
  engine::Ref<engine::Label> txtQuantity, txtPromo;
  engine::Ref<engine::Object> imgIcon, goPromo, goBestSell;
  engine::Ref<ProductButton> btnBuy;
  engine::Ref<TitleInfoSaleCashShop> titleSale;
};

}  // namespace ZD
