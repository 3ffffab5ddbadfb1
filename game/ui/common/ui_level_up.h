// Tells of a new level of the player, and of the cash and gas that came with it. At home and in battle.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class UIResourceItem;

class UILevelUp : public UIBase {
 public:
  // Further levels add to what an open one shows.
  static void Open(int quantityCash, int quantityGas);

  void Fields(engine::FieldList& f) override;

 private:
  void UpdateUI(int quantityCash, int quantityGas);

  engine::Ref<engine::Label> labelLevel;
  engine::Ref<UIResourceItem> itemCoin, itemGas;
  int tmpCash = 0, tmpGas = 0;
};

}  // namespace ZD
