// Slow devices go without the sparks of hits.
#pragma once

#include "game/core/game_manager.h"

namespace ZD {

inline bool ShowsHits() { return !GameManager::Instance || !GameManager::Instance->IsDeviceSlow; }

}  // namespace ZD
