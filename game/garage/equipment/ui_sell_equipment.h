// Asks whether to sell a piece of equipment, and shows what it would bring.
#pragma once

#include <functional>
#include <memory>

#include "game/ui/ui_base.h"

namespace ZD {

class EquipmentResource;
class UIResourceItem;

class UISellEquipment : public UIBase {
 public:
  void Show(const std::shared_ptr<EquipmentResource>& equipment, std::function<void()> onSold);

  void Fields(engine::FieldList& f) override;

 private:
  void Sell();

  std::shared_ptr<EquipmentResource> cachedEquipment;
  std::function<void()> actionSellSuccess;
  engine::Ref<UIResourceItem> iconEquipment, iconMaterial, iconCurrency;
};

}  // namespace ZD
