#include "game/garage/equipment/equipment_inventory.h"

#include "engine/core/object.h"
#include "engine/ui/list.h"
#include "game/garage/equipment/equipment_icon.h"
#include "game/garage/equipment/page_tank_info.h"
#include "game/garage/messages.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD::CharacterUI {

static const engine::Registered<EquipmentInventory> registered;

void EquipmentInventory::Fields(engine::FieldList& f) { f("original", original)("originalNoSlot", originalNoSlot); }

void EquipmentInventory::OnCreated() {
  auto& list = object.Need<engine::List>();
  list.templateOf = [this](int i) { return (i < std::ssize(listEquipment) ? original : originalNoSlot).Get(); };
  list.Show(0, [this](engine::Object& cell, int i) {
    if (auto* icon = cell.Get<EquipmentIcon>()) icon->Init(listEquipment.at(i));
  });
  Messages::Add_Equipment.Listen(this, &EquipmentInventory::RefreshSort);
  Messages::EVENT_FUSE_EQUIPMENT.Listen(this, &EquipmentInventory::RefreshSort);
  Messages::Equip_Equipment.Listen(this, &EquipmentInventory::RefreshEquipment);
  Messages::UnEquip_Equipment.Listen(this, &EquipmentInventory::RefreshEquipment);
  Messages::Remove_Equipment.Listen(this, &EquipmentInventory::RefreshEquipment);
}

void EquipmentInventory::Sort() {
  isFollowRarity = !isFollowRarity;
  RefreshSort();
  if (PageTankInfo::Instance) PageTankInfo::Instance->DisableActiveDuplicate();
}

void EquipmentInventory::RefreshSort() {
  RefreshEquipment();
  if (PageTankInfo::Instance) PageTankInfo::Instance->ResetScroll();
}

void EquipmentInventory::OnLateFrame() {
  if (isStale) LoadData();
}

void EquipmentInventory::LoadData() {
  isStale = false;
  const auto& owned = Player::Instance->equipmentInventory;
  listEquipment = isFollowRarity ? owned.SortFollowRarity() : owned.SortFollowSlot();
  std::erase_if(listEquipment, [](const auto& item) { return item->IsWearing; });
  auto& list = object.Need<engine::List>();
  list.SetCount((static_cast<int>(listEquipment.size()) / list.columns + 2) * list.columns);
}

bool EquipmentInventory::CheckTutorials() {
  if (isStale) LoadData();
  engine::Object* first = listEquipment.empty() ? nullptr : object.Need<engine::List>().CellAt(0);
  return first && TutorialController::Current().RunIfActive(TutStep::EQUIP_EQUIPMENT, first->transform);
}

}  // namespace ZD::CharacterUI
