// The shop's chests: what they cost and what they hold. All that is in one is the player's before its lid moves.
//   if (Chests::PayByKey(chest)) Chests::OpenChest(chest);
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/data/tables/chests.h"

namespace ZD {

class EquipmentResource;
struct IAPChestConfig;

struct WoodenBoxReward {
  PackageList listRewards;
};

// A chest holds either equipment or boxes.
struct ChestContents {
  EShopChest chest = EShopChest::Silver_Chest;
  std::vector<std::shared_ptr<EquipmentResource>> equipment;
  std::vector<WoodenBoxReward> boxes;
};

namespace Chests {

const IAPChestConfig& Config(EShopChest chest);
bool HasFreeOpenings(EShopChest chest);  // by key and by video: the silver and the golden one
bool IsOfEvent(EShopChest chest);
int Keys(EShopChest chest);  // that the player has for it
bool HasKeys(EShopChest chest);
bool AreAdsRemoved();

// Each checks and takes; false when the player can't pay so.
bool PayByKey(EShopChest chest);
bool PayByVideo(EShopChest chest);
bool PayByCash(int price, PlacementLog placement);
void AfterVideo(std::function<void()> then);  // at once for who is spared them

ChestContents Roll(EShopChest chest);     // draws, and counts the golden chests' luck
ChestContents Receive(EShopChest chest);  // draws and gives

// Receives it, counts it for the day's quests, and opens the window that reveals it.
void OpenChest(EShopChest chest, bool isByCash = false);

}  // namespace Chests

}  // namespace ZD
