// All that the player has so many of, one cell a kind: blueprints, fragments, items, chests. It stands beside a List.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "game/garage/equipment/scroll_icon.h"

namespace ZD::CharacterUI {

class ScrollInventory : public engine::Component {
 public:
  static constexpr int AVAIABLE_ITEM = 48;  // cells, with the empty ones

  void RefreshData() { isStale = true; }  // at the end of the frame

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { RefreshData(); }
  void OnLateFrame() override;

 private:
  void LoadData();
  void Add(const UserResources& owned);

  engine::Ref<engine::Object> original, originalNoSlot;  // templates of the cells
  std::vector<Material> materials;
  bool isStale = true;
};

}  // namespace ZD::CharacterUI
