// Lies over a worn piece that has a twin, and puts another one in its place.
#pragma once

#include <memory>

#include "engine/core/component.h"

namespace ZD {

class EquipmentResource;

class SelectDuplicateEquipment : public engine::Component {
 public:
  void Init(const std::shared_ptr<EquipmentResource>& equipment);  // shown if the slot is for such a piece
  void Select();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { equipmentResource = nullptr; }

 private:
  int indexSlot = 0;
  std::shared_ptr<EquipmentResource> equipmentResource;
};

}  // namespace ZD
