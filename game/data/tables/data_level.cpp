/*
 * Finds the missions of a level in one flat list for each difficulty, where the zones follow one
 * another. GetMission takes numbers from 1 and shifts them for GetListMission, which counts from
 * 0.
 */
#include "game/data/tables/data_level.h"

#include "game/data/config/game_config_manager.h"

namespace ZD {

Table<DataLevel> Tables::dataLevel("dataLevel");

void LevelData::Fields(engine::FieldList& f) { f("level", level)("listMission", listMission); }

void DataLevel::Fields(engine::FieldList& f) {
  f("LevelEasyData", modes[0])("LevelNormalData", modes[1])("LevelHardData", modes[2]);
}

int DataLevel::GetMaxLevel() { return GameConfigManager::MAX_ZONE * GameConfigManager::MAX_LEVEL_ZONE; }
// Three missions on each of three difficulties make 9 for a level.
int DataLevel::GetMaxMetal() { return GetMaxLevel() * 9; }

std::span<const EMissionCampaign> DataLevel::GetListMission(EModeCampaign mode, int zone, int level) const {
  const auto& levels = modes[mode == EModeCampaign::HARD ? 2 : mode == EModeCampaign::NORMAL ? 1 : 0];
  // If zones had 10 levels, zone 2 and level 3, both from 0, would be entry 23.
  const size_t at = zone * GameConfigManager::MAX_LEVEL_ZONE + level;
  if (at >= levels.size()) return {};
  return levels[at].listMission;
}

EMissionCampaign DataLevel::GetMission(EModeCampaign mode, int zone, int level, int mission) const {
  const auto missions = GetListMission(mode, zone - 1, level - 1);
  return static_cast<size_t>(mission) < missions.size() ? missions[mission] : EMissionCampaign::COMPLETE_CAMPAIGN;
}

}  // namespace ZD
