/*
 * Parses text such as "3-10" into zone and level, and stores them only when both lie within the
 * campaign's bounds.
 */
#include "game/data/config/start_options.h"

#include <algorithm>

#include "engine/time/format.h"
#include "game/data/config/game_config_manager.h"

namespace ZD {

bool StartOptions::SetLevel(std::string_view text) {
  const size_t dash = std::min(text.find('-'), text.size());
  const int64_t wantedZone = engine::ParseInt(text.substr(0, dash)).value_or(0);
  // For "3", dash is 1 and the start is held at 1 instead of 2, as substr throws past the end.
  const int64_t wantedLevel = engine::ParseInt(text.substr(std::min(dash + 1, text.size()))).value_or(0);
  if (wantedZone < 1 || wantedZone > GameConfigManager::MAX_ZONE) return false;
  if (wantedLevel < 1 || wantedLevel > GameConfigManager::MAX_LEVEL_ZONE) return false;
  zone = static_cast<int>(wantedZone);
  level = static_cast<int>(wantedLevel);
  return true;
}

}  // namespace ZD
