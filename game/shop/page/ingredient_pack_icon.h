// The shop's tab of ingredients: a shelf for each, with three sizes.
#pragma once

#include "engine/core/component.h"
#include "game/data/ids/shop_ids.h"

namespace engine {
class Label;
class Rect;
}  // namespace engine

namespace ZD {

class ProductButton;
class TitleInfoSaleIngredientShop;

class IngredientPackIcon : public engine::Component {
 public:
  void InitData(EIngredientPack pack);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void UpdateUI();
  void Buy();

  EIngredientPack packType = EIngredientPack::blueprint_pack_1;
  engine::Ref<ProductButton> btnBuy;
  engine::Ref<TitleInfoSaleIngredientShop> titleSale;
  engine::Ref<engine::Label> textQuantity, txtPromo;
  engine::Ref<engine::Object> promoteObj, heap;  // whose children show the ingredient
};

class PackIngredientController : public engine::Component {
 public:
  const engine::Rect& AdnArea() const { return *adnArea; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  engine::Ref<engine::Object> shelf, content;  // a template; where its copies go
  engine::Ref<engine::Rect> adnArea;
};

}  // namespace ZD
