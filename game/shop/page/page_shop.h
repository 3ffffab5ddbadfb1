// The home screen's page of the shop: a tab of chests, cash and coins, one of packs, and one of ingredients. Its cells
// fill themselves.
#pragma once

#include "game/core/sole.h"
#include "game/home/main_scroll_page.h"

namespace engine {
class Rect;
class Scroll;
class TabBar;
}  // namespace engine

namespace ZD {

class PackIngredientController;
class UIEventOpenChest;
enum class EShopArea;

class PageShop : public MainScrollPage {
 public:
  static inline Sole<PageShop> Instance;  // from the first visit on

  void OnClickItemTap();
  void OnClickPackTap();
  void OnClickIngredientTap();
  void SnapTo(EShopArea area, bool isAnimMove);  // with its tab

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnScrollPageShow() override;

 private:
  static void SnapTo(const engine::Rect& target, bool isAnimMove);

  engine::Ref<engine::TabBar> tabs;
  engine::Ref<engine::Scroll> gItemTap, gPackTap;
  engine::Ref<PackIngredientController> gIngredientTap;
  engine::Ref<engine::Rect> packArea, chestArea, cashArea, coinArea;
  engine::Ref<UIEventOpenChest> eventOpenChest;
};

}  // namespace ZD
