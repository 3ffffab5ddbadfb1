#include "game/home/buttons/icon_notify.h"
#include "game/profile/player.h"

namespace ZD {

struct IconNotifyFuseDialog : IconNotify<IconNotifyFuseDialog> {
  static bool IsWaiting() { return Player::Instance->equipmentInventory.CanUpgradeRarityEquipment(); }
};

static const engine::Registered<IconNotifyFuseDialog> registered;

}  // namespace ZD
