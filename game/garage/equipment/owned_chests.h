// The chests that the world boss leaves, which the player keeps among the materials until they open them.
#pragma once

#include "game/data/ids/item_ids.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

struct RewardLook;

namespace OwnedChests {

inline constexpr ECommon KINDS[] = {ECommon::Glory_Chest, ECommon::Vip_Glory_Chest, ECommon::Rubik_Chest};

int Count(ECommon kind);
RewardLook LookOf(ECommon kind);
PackageList OpenOne(ECommon kind);  // what it gave; nothing, and it stays, when there is none or its table is empty

}  // namespace OwnedChests

}  // namespace ZD
