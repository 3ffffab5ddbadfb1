// The badges on the shop's cells that tell of a sale's bonus. Each covers the ribbon of the first purchase, whose bonus
// waits meanwhile. The template is Shop/Sales/Title.
#pragma once

#include <string>

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class SaleTitle : public engine::Component {
 public:
  void Init(std::string product, int plainQuantity);

  void Fields(engine::FieldList& f) override;

 protected:
  virtual void Refresh() = 0;
  void Show(bool isOnSale, const char* multiplier, int bonus);

  std::string productId;
  int quantity = 0;

 private:
  engine::Ref<engine::Object> objTitle;
  engine::Ref<engine::Label> lbValueBonus, lbValueEvent;
};

class TitleInfoSaleCashShop : public SaleTitle {
 public:
  void OnCreated() override;

 private:
  void Refresh() override;
};

class TitleInfoSaleIngredientShop : public SaleTitle {
 public:
  void OnCreated() override;

 private:
  void Refresh() override;
};

}  // namespace ZD
