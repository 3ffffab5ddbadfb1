// A worn piece that has a twin, among those that another one could replace.
#pragma once

#include <memory>

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class EquipmentResource;
class UIResourceItem;

class SelectDuplicateEquipment : public engine::Component {
 public:
  void Init(const std::shared_ptr<EquipmentResource>& equipment);  // shown if the slot is for such a piece
  void Select();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { equipmentResource = nullptr; }

 private:
  int indexSlot = 0;
  engine::Ref<UIResourceItem> iconWorn;
  engine::Ref<engine::Label> labelWorn, labelStat;
  std::shared_ptr<EquipmentResource> equipmentResource;
};

}  // namespace ZD
