// Asks whether to sell a piece of equipment, for what its levels cost and a price for its rarity.
#pragma once

#include <functional>
#include <memory>

#include "game/ui/ui_base.h"

namespace ZD {

class EquipmentResource;
class UIResourceItem;

class UISellEquipment : public UIBase {
 public:
  static void Open(const std::shared_ptr<EquipmentResource>& equipment, std::function<void()> actionSellSuccess);

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  using UIBase::Show;
  void Show(const std::shared_ptr<EquipmentResource>& equipment, std::function<void()> onSold);
  void Sell();

  std::shared_ptr<EquipmentResource> cachedEquipment;
  std::function<void()> actionSellSuccess;
  int total_scroll = 0, total_coin = 0;
  engine::Ref<UIResourceItem> iconEquipment, iconMaterial, iconCurrency;
};

}  // namespace ZD
