// Sells one booster or five for cash, and picks it on the switch that asked.
#pragma once

#include "game/data/ids/item_ids.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class UIInfoItemSupport;

class UIPopupBuyItemBooster : public UIBase {
 public:
  void Show(EItem item, UIInfoItemSupport* iconInfo);

  // 0 for what isn't sold here.
  static int GetCashBuy_1(EItem item);
  static int GetCashBuy_5(EItem item);

  void Fields(engine::FieldList& f) override;

 private:
  void BuyItem_1() { Buy(1, GetCashBuy_1(cachedItem)); }
  void BuyItem_5() { Buy(5, GetCashBuy_5(cachedItem)); }
  void Buy(int count, int price);

  engine::Ref<engine::Label> labelNameItems, labelDescItems, labelButtonBuy_1, labelButtonBuy_5;
  engine::Ref<engine::Image> iconItemBooster;
  EItem cachedItem = EItem::Reviral;
  engine::Ref<UIInfoItemSupport> cachedInfo;
};

}  // namespace ZD
