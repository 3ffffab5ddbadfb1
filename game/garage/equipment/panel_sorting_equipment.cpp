#include "game/garage/equipment/panel_sorting_equipment.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/ui/group.h"
#include "engine/ui/label.h"
#include "engine/ui/toggle.h"
#include "game/garage/equipment/equipment_inventory.h"

namespace ZD {

static const engine::Registered<PanelSortingEquipment> registered;

void PanelSortingEquipment::Fields(engine::FieldList& f) {
  f("equipmentInventory", equipmentInventory)("animator", animator)("canvasGroup", canvasGroup)("txtSort", txtSort);
  f("toggleSortSlot", toggleSortSlot)("toggleSortRarity", toggleSortRarity);
}

void PanelSortingEquipment::OnCreated() {
  toggleSortSlot->OnChange.Add(this, &PanelSortingEquipment::SortBySlot);
  toggleSortRarity->OnChange.Add(this, &PanelSortingEquipment::SortByRarity);
}

void PanelSortingEquipment::Unfold(bool isOpen) {
  if (isActive == isOpen) return;
  isActive = canvasGroup->takesTouches = isOpen;
  animator->Play(isOpen ? "Open" : "Close");
}

// The group lets a tap turn the chosen toggle off, so that choosing it again is heard too.
void PanelSortingEquipment::Choose(bool isOn, bool isByRarity) {
  CharacterUI::EquipmentInventory& list = *equipmentInventory;
  if (isOn && list.IsSortFollowRarity() != isByRarity) list.Sort();
  toggleSortSlot->SetOnQuietly(!list.IsSortFollowRarity());
  toggleSortRarity->SetOnQuietly(list.IsSortFollowRarity());
  txtSort->SetKey(list.IsSortFollowRarity() ? list.TITLE_SORT_RARITY : list.TITLE_SORT_SLOT);
  Deactive();
}

}  // namespace ZD
