#include <algorithm>

#include "game/home/main_scroll_page.h"
#include "game/profile/player.h"
#include "game/ui/home/icon_notify.h"

namespace ZD {

// A new piece fits an empty slot. It keeps still while the tab's loud dot calls.
struct IconNotifyNewEquipment : IconNotify<IconNotifyNewEquipment> {
  static bool IsWaiting() {
    return !PageType::At(HomePage::EQUIPMENT).isWaiting() &&
           std::ranges::any_of(Player::Instance->equipmentInventory.GetListEquipments(),
                               [](const auto& piece) { return piece->IsNewEquipment && piece->CanEquip(); });
  }
};

static const engine::Registered<IconNotifyNewEquipment> registered;

}  // namespace ZD
