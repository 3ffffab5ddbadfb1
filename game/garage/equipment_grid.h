// The equipment that the player owns and doesn't wear, in rows of six. At least one row stays empty.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class EquipmentIcon;

class EquipmentGrid : public engine::Component {
 public:
  void Sort();  // by slot or by rarity, in turn

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { RefreshSort(); }  // what was new at the last visit is no more
  void OnStarted() override;

 private:
  void RefreshSort();

  engine::Ref<engine::Object> original, originalNoSlot;  // templates of the cells
  std::vector<engine::Ref<EquipmentIcon>> lstIconObject;
  std::vector<engine::Ref<engine::Object>> listIconNoSlot;
  engine::Ref<engine::Label> txtSort;
  bool isFollowRarity = false;
};

}  // namespace ZD
