#include "game/garage/equipment/element_fuse_dialog.h"

#include "engine/core/object.h"
#include "game/profile/player.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<ElementFuseDialog> registered;

void ElementFuseDialog::Fields(engine::FieldList& f) {
  f("iconCheck", iconCheck)("iconLock", iconLock)("labelWearing", labelWearing)("iconNotify", iconNotify);
  f("Select", &ElementFuseDialog::Select);
}

void ElementFuseDialog::Init(const EquipmentResource& equipment, std::function<void()> actionSelectEquipment) {
  select = std::move(actionSelectEquipment);
  object.Need<UIResourceItem>().InitEquipment(equipment);
  labelWearing->SetActive(equipment.IsWearing);
  iconNotify->SetActive(Player::Instance->CanEquipmentUpgradeRarity(equipment));
}

void ElementFuseDialog::ShowCheck(bool isShown) { iconCheck->SetActive(isShown); }

void ElementFuseDialog::ShowLock(bool isShown) { iconLock->SetActive(isShown); }

// The action fills this cell anew, so a copy of it runs.
void ElementFuseDialog::Select() {
  const std::function<void()> action = select;
  action();
}

}  // namespace ZD
