// What the levels of the campaign multiply their enemies by. There is a table for hit points and one for damage.
#pragma once

#include <vector>

#include "game/data/ids.h"
#include "game/data/tables/table.h"

namespace ZD {

struct WaveMultiplier {
  int zoneID = 0;
  std::vector<float> modeEasyMultilplier, modeNormalMultilplier, modeHardMultilplier;  // by level
  void Fields(engine::FieldList& f) {
    f("zoneID", zoneID)("modeEasyMultilplier", modeEasyMultilplier)("modeNormalMultilplier", modeNormalMultilplier);
    f("modeHardMultilplier", modeHardMultilplier);
  }
};

struct MapMultiplier {
  std::vector<WaveMultiplier> multiplier;  // by zone
  void Fields(engine::FieldList& f) { f("multiplier", multiplier); }

  // Levels and zones count from 1. One, with a line in the log, for what the table lacks.
  float GetMultiplier(int level, int zone, EModeCampaign eMode) const;
};

namespace Tables {
inline Table<MapMultiplier> dataHpMultiplier("dataHpMultiplier");
inline Table<MapMultiplier> dataDanageMultiplier("dataDanageMultiplier");
}  // namespace Tables

}  // namespace ZD
