#include "game/data/tables/data_level.h"

#include "game/data/config/game_config_manager.h"

namespace ZD {

Table<DataLevel> Tables::dataLevel("dataLevel");

void LevelData::Fields(engine::FieldList& f) { f("level", level)("listMission", listMission); }

void DataLevel::Fields(engine::FieldList& f) {
  f("LevelEasyData", modes[0])("LevelNormalData", modes[1])("LevelHardData", modes[2]);
}

EMissionCampaign DataLevel::GetMission(EModeCampaign mode, int zone, int level, int mission) const {
  const auto& levels = modes.at(static_cast<size_t>(mode));
  const size_t at = (zone - 1) * GameConfigManager::MAX_LEVEL_ZONE + level - 1, m = mission;
  return at < levels.size() && m < levels[at].listMission.size() ? levels[at].listMission[m]
                                                                 : EMissionCampaign::COMPLETE_CAMPAIGN;
}

}  // namespace ZD
