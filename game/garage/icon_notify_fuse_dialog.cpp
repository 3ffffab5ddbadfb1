#include "game/home/buttons/icon_notify.h"
#include "game/profile/player.h"

namespace ZD {

// TODO(garage): Home/Dots/Fuse hangs in the button that opens the fuse dialog.
struct IconNotifyFuseDialog : IconNotify<IconNotifyFuseDialog> {
  static bool IsWaiting() { return Player::Instance->equipmentInventory.CanUpgradeRarityEquipment(); }
};

static const engine::Registered<IconNotifyFuseDialog> registered;

}  // namespace ZD
