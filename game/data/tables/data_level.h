// Which three missions each level of the campaign sets. Whoever does the first one has completed the level.
#pragma once

#include <array>
#include <vector>

#include "game/data/config/game_config_manager.h"
#include "game/data/tables/mission_tables.h"

namespace ZD {

struct LevelData {
  int level = 0;  // from the beginning of the campaign, from 1
  std::vector<EMissionCampaign> listMission;
  void Fields(engine::FieldList& f) { f("level", level)("listMission", listMission); }
};

class DataLevel {
 public:
  void Fields(engine::FieldList& f) {
    f("LevelEasyData", modes[0])("LevelNormalData", modes[1])("LevelHardData", modes[2]);
  }
  // Zones and levels count from 1 here, missions from 0. One that the table lacks is to complete the level.
  EMissionCampaign GetMission(EModeCampaign mode, int zone, int level, int mission) const {
    const auto& levels = modes.at(static_cast<size_t>(mode));
    const size_t at = (zone - 1) * GameConfigManager::MAX_LEVEL_ZONE + level - 1, m = mission;
    return at < levels.size() && m < levels[at].listMission.size() ? levels[at].listMission[m]
                                                                   : EMissionCampaign::COMPLETE_CAMPAIGN;
  }

 private:
  std::array<std::vector<LevelData>, 3> modes;
};

namespace Tables {
inline Table<DataLevel> dataLevel("dataLevel");
}

}  // namespace ZD
