// Unfolds below the sort button, with the two orders of the equipment.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Animator;
class Group;
class Label;
class Toggle;
}  // namespace engine

namespace ZD {

namespace CharacterUI {
class EquipmentInventory;
}

class PanelSortingEquipment : public engine::Component {
 public:
  void Active() { Unfold(true); }
  void Deactive() { Unfold(false); }
  bool IsActive() const { return isActive; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override { Deactive(); }

 private:
  void Unfold(bool isOpen);
  void SortBySlot(bool isOn) { Choose(isOn, false); }
  void SortByRarity(bool isOn) { Choose(isOn, true); }
  void Choose(bool isOn, bool isByRarity);

  engine::Ref<CharacterUI::EquipmentInventory> equipmentInventory;
  engine::Ref<engine::Animator> animator;
  engine::Ref<engine::Toggle> toggleSortSlot, toggleSortRarity;
  engine::Ref<engine::Group> canvasGroup;
  engine::Ref<engine::Label> txtSort;  // on the button
  bool isActive = false;
};

}  // namespace ZD
