#include "game/garage/equipment/equipment_icon.h"

#include "engine/core/object.h"
#include "game/garage/equipment/icon_notify_equipment.h"
#include "game/garage/equipment/ui_select_equipment.h"
#include "game/profile/inventory/equipment_change.h"
#include "game/profile/player.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

static const engine::Registered<EquipmentIcon> registered;

void EquipmentIcon::Fields(engine::FieldList& f) {
  f("iconEquipment", iconEquipment)("iconCanEquip", iconCanEquip)("iconNewEquipment", iconNewEquipment);
  f("SelectEquipment", &EquipmentIcon::SelectEquipment);
}

void EquipmentIcon::Init(const std::shared_ptr<EquipmentResource>& equipment) {
  Forget();
  cachedResources = equipment;
  iconEquipment->InitEquipment(*equipment);
  ShowMarks();
  equipment->EventEquipmentUpgradeLevel.Add(this, &EquipmentIcon::UpdateTextLayout);
  Player::Instance->OnChangeTotalStats.Add(this, &EquipmentIcon::ShowMarks);
}

void EquipmentIcon::ShowMarks() {
  const EChange change = IsBestToPutOn(*cachedResources) ? ChangeBy(*cachedResources) : EChange::Alike;
  iconCanEquip->Notify(change);
  iconNewEquipment->SetActive(change != EChange::FillsSlot && cachedResources->IsNewEquipment);
}

void EquipmentIcon::UpdateTextLayout() { iconEquipment->SetLevelEquipment(cachedResources->Level); }

void EquipmentIcon::Forget() {
  if (!cachedResources) return;
  cachedResources->EventEquipmentUpgradeLevel.RemoveAll(this);
  if (Player::Instance) Player::Instance->OnChangeTotalStats.RemoveAll(this);
  cachedResources = nullptr;
}

void EquipmentIcon::SelectEquipment() {
  cachedResources->IsNewEquipment = false;
  iconNewEquipment->SetActive(false);
  Open<UISelectEquipment>(cachedResources);
}

}  // namespace ZD
