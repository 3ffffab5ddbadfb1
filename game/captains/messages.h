// What the roster and its screens tell. A change of skin is told by the profile's EVENT_CHANGE_SKIN_CAPTAIN.
#pragma once

#include "engine/core/bus.h"
#include "game/data/ids/captain_ids.h"

namespace ZD::Messages {

inline constexpr engine::Message<ECaptain> EVENT_ADD_CAPTAIN{"EVENT_ADD_CAPTAIN"};
inline constexpr engine::Message<ECaptain> EVENT_SELECT_CURRENT_CAPTAIN{"EVENT_SELECT_CURRENT_CAPTAIN"};
inline constexpr engine::Message<ECaptain> EVENT_UPGRADE_LEVEL_CAPTAIN{"EVENT_UPGRADE_LEVEL_CAPTAIN"};
inline constexpr engine::Message<ECaptain> EVENT_UPGRADE_RANK_CAPTAIN{"EVENT_UPGRADE_RANK_CAPTAIN"};
inline constexpr engine::Message<ECaptain> EVENT_UPGRADE_LEVEL_SKILL_CAPTAIN{"EVENT_UPGRADE_LEVEL_SKILL_CAPTAIN"};
inline constexpr engine::Message<> EVENT_ADD_CAPTAIN_PIECE{"EVENT_ADD_CAPTAIN_PIECE"};
inline constexpr engine::Message<> EVENT_ADD_RESOURCE_CAPTAIN{"EVENT_ADD_RESOURCE_CAPTAIN"};

// Each second in which no wait for the next video runs.
inline constexpr engine::Message<ECaptain> EVENT_UNLOCK_CAPTAIN_BY_ADS{"EVENT_UNLOCK_CAPTAIN_BY_ADS"};

// Whom the captains' screen shows now, and whom the merge popup.
inline constexpr engine::Message<ECaptain> EVENT_SELECT_CAPTAIN{"EVENT_SELECT_CAPTAIN"};
inline constexpr engine::Message<ECaptain> EVENT_SELECT_CAPTAIN_MERGE{"EVENT_SELECT_CAPTAIN_MERGE"};

}  // namespace ZD::Messages
