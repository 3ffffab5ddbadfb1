// What the player's battle items do.
#pragma once

#include "game/data/ids/item_ids.h"

namespace ZD::ItemGameManager {

inline constexpr float VALUE_PERCENT_ATTACK_BOOSTER = 0.12f, VALUE_PERCENT_ATK_SPEED_BOOSTER = 0.11f;
inline constexpr float VALUE_PERCENT_HP_BOOSTER = 0.12f, VALUE_EVASION_BOOSTER = 0.11f;

// How many a revival takes: more from the battle's second on.
int RevivalPrice();

// Uses it up: a revival, or a booster for the rest of the battle. False, with nothing changed, outside of battles and
// when the player has too few.
bool ExcuteItem(EItem item);

}  // namespace ZD::ItemGameManager
