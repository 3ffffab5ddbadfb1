// The cell that sells a chest.
#pragma once

#include "engine/core/component.h"
#include "game/data/tables/chests.h"

namespace engine {
class Label;
}

namespace ZD {

class ChestButtons;
class NotifyDot;
class ProductButton;

struct IconNotifyShopChest {
  static bool IsWaiting(EShopChest chest);  // it opens for keys or a video
};

class ShopChestItemScript : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { ShowFreeTimer(); }

 private:
  void ShowOldPrice();
  void ShowFreeTimer();

  EShopChest chestType = EShopChest::Silver_Chest;
  engine::Ref<engine::Label> txtName, txtDescription, txtOldPrice, txtFreeOpen;
  engine::Ref<ChestButtons> buttons;
  engine::Ref<ProductButton> btnBuyByIAP;  // in their place, for the one that is a product
  engine::Ref<NotifyDot> dot;
};

}  // namespace ZD
