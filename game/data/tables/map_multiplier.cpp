/*
 * Looks up the factor for a campaign level by zone, difficulty and level, for the hit points table
 * and the damage table alike. Zones are found by their position in the list; zoneID is loaded but
 * not consulted here.
 */
#include "game/data/tables/map_multiplier.h"

#include "engine/core/log.h"

namespace ZD {

Table<MapMultiplier> Tables::dataHpMultiplier("dataHpMultiplier");
Table<MapMultiplier> Tables::dataDanageMultiplier("dataDanageMultiplier");

void WaveMultiplier::Fields(engine::FieldList& f) {
  f("zoneID", zoneID)("modeEasyMultilplier", modeEasyMultilplier)("modeNormalMultilplier", modeNormalMultilplier);
  f("modeHardMultilplier", modeHardMultilplier);
}

void MapMultiplier::Fields(engine::FieldList& f) { f("multiplier", multiplier); }

float MapMultiplier::GetMultiplier(int level, int zone, EModeCampaign eMode) const {
  // Indexed by the number of the difficulty, so the order must follow that of EModeCampaign.
  static constexpr std::vector<float> WaveMultiplier::*MODES[] = {&WaveMultiplier::modeEasyMultilplier,
                                                                  &WaveMultiplier::modeNormalMultilplier,
                                                                  &WaveMultiplier::modeHardMultilplier};
  // Zone 1, level 3 in the first mode reads multiplier[0].modeEasyMultilplier[2]. A zone or level
  // of 0 wraps to a huge index and fails the bounds checks.
  const size_t mode = static_cast<size_t>(eMode), z = static_cast<size_t>(zone - 1), l = static_cast<size_t>(level - 1);
  // A difficulty beyond the three lists gets 1 without a line in the log.
  if (mode >= std::size(MODES)) return 1;
  if (z < multiplier.size())
    if (const std::vector<float>& levels = multiplier[z].*MODES[mode]; l < levels.size()) return levels[l];
  engine::LogOnce(engine::ELog::Error,
                  "no multiplier for zone " + std::to_string(zone) + ", level " + std::to_string(level));
  return 1;
}

}  // namespace ZD
