// The designers' numbers of survival: its waves and kinds of enemies, and what it pays.
#pragma once

#include <string>
#include <vector>

#include "game/data/tables/table.h"
#include "game/modes/ranking/reward_rows.h"

namespace ZD {

struct SurvivalTimeWave {
  int indexWave = 0;    // for who reads the table: a row counts by its place
  float timeDelay = 0;  // seconds
  void Fields(engine::FieldList& f);
};

struct SurvivalEnemey {
  std::string enemyType;
  float constant_a = 0, constant_b = 0;  // its weight in the draw: a + b for each enemy sent
  float Atk = 0, Hp = 0;
  void Fields(engine::FieldList& f);
};

struct DataSurvivalMode {
  std::vector<SurvivalTimeWave> waveTime;
  std::vector<SurvivalEnemey> enemyData;

  float GetTimeDeay(int wave) const;  // the last row's for a wave without one
  float GetPercentRandomEnemy(std::string_view enemyType, int quantity) const;
  const SurvivalEnemey* GetInfoSurvivalEnemy(std::string_view type) const;

  void Fields(engine::FieldList& f);
};

struct DataRewardsModeSurvival {
  RewardRows rewardsWeek;         // for the best score of a day; the first is the day's goal
  RewardRows rewardsLeaderboard;  // for the place at the end of a season
  bool isNewData = false;

  const RewardsModeSurvival* GetRewardsLeaderBoard(int ranking) const { return FindRank(rewardsLeaderboard, ranking); }
  int GetMaxiumScoreWeek() const { return rewardsWeek.at(0).Score(); }

  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataSurvivalMode> dataSurvivalMode;
extern Table<DataRewardsModeSurvival> dataRewardsModeSurvival;
extern Table<DataRewardsModeSurvival> dataNewRewardsModeSurvival;  // other daily rewards for the same scores
}  // namespace Tables

}  // namespace ZD
