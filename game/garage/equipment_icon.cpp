#include "game/garage/equipment_icon.h"

#include "engine/core/object.h"
#include "game/garage/better_equipment.h"
#include "game/garage/ui_select_equipment.h"
#include "game/profile/inventory/equipment_inventory.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

static const engine::Registered<EquipmentIcon> registered;

void EquipmentIcon::Fields(engine::FieldList& f) {
  f("iconEquipment", iconEquipment)("iconCanEquip", iconCanEquip)("iconNewEquipment", iconNewEquipment);
  f("SelectEquipment", &EquipmentIcon::SelectEquipment);
}

void EquipmentIcon::Init(const std::shared_ptr<EquipmentResource>& equipment) {
  cachedResources = equipment;
  iconEquipment->InitEquipment(*equipment);
  const bool isBetter = IsBetterThanWorn(*equipment);
  iconCanEquip->SetActive(isBetter);
  iconNewEquipment->SetActive(!isBetter && equipment->IsNewEquipment);
}

void EquipmentIcon::SelectEquipment() {
  cachedResources->IsNewEquipment = false;
  iconNewEquipment->SetActive(false);
  Open<UISelectEquipment>(cachedResources);
}

}  // namespace ZD
