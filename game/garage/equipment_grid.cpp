#include "game/garage/equipment_grid.h"

#include "engine/core/object.h"
#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "game/garage/equipment_icon.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<EquipmentGrid> registered;

void EquipmentGrid::Fields(engine::FieldList& f) {
  f("original", original)("originalNoSlot", originalNoSlot)("txtSort", txtSort)("Sort", &EquipmentGrid::Sort);
}

void EquipmentGrid::OnStarted() {
  Player::Instance->OnChangeTotalStats.Add(this, &EquipmentGrid::RefreshSort);
  Messages::Add_Equipment.Listen(this, &EquipmentGrid::RefreshSort);
}

void EquipmentGrid::Sort() {
  isFollowRarity = !isFollowRarity;
  txtSort->SetKey(isFollowRarity ? "title_sort_rarity" : "title_sort_slot");
  RefreshSort();
}

// Cells are kept for whatever lies at their place next.
void EquipmentGrid::RefreshSort() {
  constexpr size_t ROW = 6;
  engine::World& world = engine::World::Current();
  const EquipmentInventory& inventory = Player::Instance->equipmentInventory;
  auto shown = isFollowRarity ? inventory.SortFollowRarity() : inventory.SortFollowSlot();
  std::erase_if(shown, [](const auto& item) { return item->IsWearing; });

  while (lstIconObject.size() < shown.size())
    lstIconObject.emplace_back(world.Copy(*original, &object).Get<EquipmentIcon>());
  for (size_t i = 0; i < lstIconObject.size(); ++i) {
    lstIconObject[i]->object.SetActive(i < shown.size());
    if (i < shown.size()) lstIconObject[i]->Init(shown[i]);
  }

  const size_t empty = 2 * ROW - shown.size() % ROW;
  while (listIconNoSlot.size() < 2 * ROW) listIconNoSlot.emplace_back(world.Copy(*originalNoSlot, &object));
  for (size_t i = 0; i < listIconNoSlot.size(); ++i) {
    listIconNoSlot[i]->SetActive(i < empty);
    listIconNoSlot[i]->SetSiblingIndex(static_cast<int>(object.Children().size()) - 1);
  }
}

}  // namespace ZD
