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
  void Show(int quantityCash, int quantityGas);
  void UpdateUI(int quantityCash, int quantityGas);  // adds to what it shows

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> labelLevel;
  engine::Ref<UIResourceItem> itemCoin, itemGas;
  int tmpCash = 0, tmpGas = 0;
};

// Further levels add to what an open one shows.
void ShowUILevelUp(int quantityCash, int quantityGas);

}  // namespace ZD
