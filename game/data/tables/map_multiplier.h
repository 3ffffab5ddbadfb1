// What the levels of the campaign multiply their enemies by. There is a table for hit points and one for damage.
#pragma once

#include <vector>

#include "game/data/ids/difficulty.h"
#include "game/data/tables/table.h"

namespace ZD {

struct WaveMultiplier {
  int zoneID = 0;
  std::vector<float> modeEasyMultilplier, modeNormalMultilplier, modeHardMultilplier;  // by level
  void Fields(engine::FieldList& f);
};

struct MapMultiplier {
  std::vector<WaveMultiplier> multiplier;  // by zone
  void Fields(engine::FieldList& f);

  // Levels and zones count from 1. One, with a line in the log, for what the table lacks.
  float GetMultiplier(int level, int zone, EModeCampaign eMode) const;
};

namespace Tables {
extern Table<MapMultiplier> dataHpMultiplier;
extern Table<MapMultiplier> dataDanageMultiplier;
}  // namespace Tables

}  // namespace ZD
