#include "game/vehicle/tank_stats_sources.h"

#include <unordered_map>

namespace ZD {

static auto& Sources() {
  static std::unordered_map<std::string_view, TankStatsSource::Apply> sources;
  return sources;
}

TankStatsSource::TankStatsSource(std::string_view name, Apply apply) { Sources()[name] = apply; }

void TankStatsSource::Ask(std::string_view name, BaseTank& tank) {
  if (auto found = Sources().find(name); found != Sources().end()) found->second(tank);
}

}  // namespace ZD
