#include "game/profile/player.h"
#include "game/ui/home/icon_notify.h"

namespace ZD {

struct IconNotifyFuseDialog : IconNotify<IconNotifyFuseDialog> {
  static bool IsWaiting() { return Player::Instance->equipmentInventory.CanUpgradeRarityEquipment(); }
};

static const engine::Registered<IconNotifyFuseDialog> registered;

}  // namespace ZD
