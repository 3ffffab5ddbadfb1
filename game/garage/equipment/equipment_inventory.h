// The equipment that the player owns and doesn't wear, in rows of six. At least one row stays empty. It stands beside a
// List, so only the cells in sight exist.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/component.h"

namespace ZD {

class EquipmentResource;

namespace CharacterUI {

class EquipmentInventory : public engine::Component {
 public:
  static constexpr const char *TITLE_SORT_SLOT = "title_sort_slot", *TITLE_SORT_RARITY = "title_sort_rarity";

  void Sort();  // by slot or by rarity, in turn
  bool IsSortFollowRarity() const { return isFollowRarity; }
  // However often these are called, the list is made once, at the end of the frame.
  void RefreshSort();  // and goes back to its beginning
  void RefreshEquipment() { isStale = true; }
  bool CheckTutorials();  // true when the step of putting on points at the first piece

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { RefreshEquipment(); }
  void OnLateFrame() override;

 private:
  void LoadData();

  engine::Ref<engine::Object> original, originalNoSlot;  // templates of the cells
  std::vector<std::shared_ptr<EquipmentResource>> listEquipment;
  bool isFollowRarity = false, isStale = true;
};

}  // namespace CharacterUI

}  // namespace ZD
