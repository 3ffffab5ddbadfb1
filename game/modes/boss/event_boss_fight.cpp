/*
 * Adds an earned amount to the running total, hands the player that same amount and saves the
 * inventory.
 */
#include "game/modes/boss/event_boss_fight.h"

#include "game/profile/player.h"

namespace ZD {

void EventBossFight::Earn(int quantity) {
  packTmp.AddQuantity(quantity);
  EventGeneralityPackage(packTmp.itemType, quantity).Receive(PlacementLog::Event);
  Player::Instance->itemEventGeneralityInventory.Save();
}

}  // namespace ZD
