// Presents a piece of equipment that has just become rarer: what it was, what it is, and what it has learnt.
#pragma once

#include <functional>

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class EquipmentResource;
class UIResourceItem;

class UIFuseSuccess : public UIBase {
 public:
  void Show(const EquipmentResource& equipment, std::function<void()> actionClose);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<UIResourceItem> itemFuse;
  engine::Ref<engine::Label> equipmentRarity, previoussLevelRarity, currentLevelRarity;
  engine::Ref<engine::Label> labelProperty, previousProperty, currentProperty, labelSubstats;
};

}  // namespace ZD
