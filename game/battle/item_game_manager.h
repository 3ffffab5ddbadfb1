// What the player's battle items do.
#pragma once

#include "game/data/ids/item_ids.h"

namespace ZD::ItemGameManager {

// Uses one up: a revival, or a booster for the rest of the battle. Does nothing outside of battles.
void ExcuteItem(EItem item);

}  // namespace ZD::ItemGameManager
