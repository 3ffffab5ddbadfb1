// Which three missions each level of the campaign sets. Whoever does the first one has completed the level.
#pragma once

#include <array>
#include <span>
#include <vector>

#include "game/data/ids/difficulty.h"
#include "game/data/tables/mission_tables.h"

namespace ZD {

struct LevelData {
  int level = 0;  // from the beginning of the campaign, from 1
  std::vector<EMissionCampaign> listMission;
  void Fields(engine::FieldList& f);
};

class DataLevel {
 public:
  void Fields(engine::FieldList& f);
  static int GetMaxLevel();
  static int GetMaxMetal();  // a medal for each mission on each difficulty; MapController counts the player's

  // Zones and levels count from 0 here. Empty for one that the table lacks.
  std::span<const EMissionCampaign> GetListMission(EModeCampaign mode, int zone, int level) const;
  // Zones and levels count from 1 here, missions from 0. One that the table lacks is to complete the level.
  EMissionCampaign GetMission(EModeCampaign mode, int zone, int level, int mission) const;

 private:
  std::array<std::vector<LevelData>, 3> modes;
};

namespace Tables {
extern Table<DataLevel> dataLevel;
}

}  // namespace ZD
