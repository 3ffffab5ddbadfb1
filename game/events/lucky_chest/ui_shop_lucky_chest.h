// Keys and chests for videos, cash and money. It closes when the event ends.
#pragma once

#include <vector>

#include "game/ui/ui_base.h"

namespace ZD {

class LuckyChestPack;

class UIShopLuckyChest : public UIBase {
 public:
  void Show() override;

  void Fields(engine::FieldList& f) override;

 private:
  void Tick();

  std::vector<engine::Ref<LuckyChestPack>> lstItem;
};

}  // namespace ZD
