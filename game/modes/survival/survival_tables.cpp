#include "game/modes/survival/survival_tables.h"

#include <algorithm>

namespace ZD {

Table<DataSurvivalMode> Tables::dataSurvivalMode("dataSurvivalMode");
Table<DataRewardsModeSurvival> Tables::dataRewardsModeSurvival("dataRewardsModeSurvival");
Table<DataRewardsModeSurvival> Tables::dataNewRewardsModeSurvival("dataNewRewardsModeSurvival");

void SurvivalTimeWave::Fields(engine::FieldList& f) { f("indexWave", indexWave)("timeDelay", timeDelay); }

void SurvivalEnemey::Fields(engine::FieldList& f) {
  f("enemyType", enemyType)("constant_a", constant_a)("constant_b", constant_b)("Atk", Atk)("Hp", Hp);
}

void DataSurvivalMode::Fields(engine::FieldList& f) { f("waveTime", waveTime)("enemyData", enemyData); }

void DataRewardsModeSurvival::Fields(engine::FieldList& f) {
  f("rewardsWeek", rewardsWeek)("rewardsLeaderboard", rewardsLeaderboard)("isNewData", isNewData);
}

float DataSurvivalMode::GetTimeDeay(int wave) const {
  return waveTime.at(wave >= 1 && wave <= std::ssize(waveTime) ? wave - 1 : waveTime.size() - 1).timeDelay;
}

float DataSurvivalMode::GetPercentRandomEnemy(std::string_view enemyType, int quantity) const {
  const SurvivalEnemey* row = GetInfoSurvivalEnemy(enemyType);
  return row ? std::max(0.0f, row->constant_a + row->constant_b * static_cast<float>(quantity)) : 0;
}

const SurvivalEnemey* DataSurvivalMode::GetInfoSurvivalEnemy(std::string_view type) const {
  const auto found = std::ranges::find(enemyData, type, &SurvivalEnemey::enemyType);
  return found == enemyData.end() ? nullptr : &*found;
}

}  // namespace ZD
