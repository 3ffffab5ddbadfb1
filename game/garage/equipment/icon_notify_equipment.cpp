#include "game/garage/equipment/icon_notify_equipment.h"

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "game/profile/inventory/equipment_change.h"

namespace ZD {

static const engine::Registered<IconNotifyEquipment> registered;

void IconNotifyEquipment::Fields(engine::FieldList& f) {
  f("icon", icon)("spriteEquip", spriteEquip)("spriteUpgrade", spriteUpgrade);
}

void IconNotifyEquipment::Notify(EChange change) {
  if (change == EChange::FillsSlot) return NotifyEquip();
  if (change > EChange::Alike) return NotifyUpgrade();
  object.SetActive(false);
}

void IconNotifyEquipment::NotifyEquip() { Show(spriteEquip); }
void IconNotifyEquipment::NotifyUpgrade() { Show(spriteUpgrade); }

void IconNotifyEquipment::Show(const engine::Asset<engine::Picture>& sprite) {
  icon->picture = sprite;
  icon->UseNativeSize();
  object.SetActive(true);
}

}  // namespace ZD
