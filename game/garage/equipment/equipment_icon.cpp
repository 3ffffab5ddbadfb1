#include "game/garage/equipment/equipment_icon.h"

#include "engine/core/object.h"
#include "game/garage/equipment/ui_select_equipment.h"
#include "game/profile/inventory/equipment_resource.h"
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
  const bool canEquip = equipment->CanEquip();
  iconCanEquip->SetActive(canEquip);
  iconNewEquipment->SetActive(!canEquip && equipment->IsNewEquipment);
  equipment->EventEquipmentUpgradeLevel.Add(this, &EquipmentIcon::UpdateTextLayout);
}

void EquipmentIcon::UpdateTextLayout() { iconEquipment->SetLevelEquipment(cachedResources->Level); }

void EquipmentIcon::Forget() {
  if (cachedResources) cachedResources->EventEquipmentUpgradeLevel.RemoveAll(this);
  cachedResources = nullptr;
}

void EquipmentIcon::SelectEquipment() {
  cachedResources->IsNewEquipment = false;
  iconNewEquipment->SetActive(false);
  Open<UISelectEquipment>(cachedResources);
}

}  // namespace ZD
