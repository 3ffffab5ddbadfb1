// What the points of a day's quests open.
#pragma once

#include <vector>

#include "game/data/rewards/package.h"

namespace ZD {

struct QuestProgressReward {
  int point = 0;
  Package reward;
  void Fields(engine::FieldList& f);
};

struct QuestProgressRewardConfig {
  std::vector<QuestProgressReward> rewards;  // fewest points first

  int GetMaxPoint() const { return rewards.empty() ? 0 : rewards.back().point; }
  const QuestProgressReward* GetRewards(int point) const;  // none when no milestone has just so many
  void Fields(engine::FieldList& f);
};

// Newer players have a table of their own.
const QuestProgressRewardConfig& GetDataQuestRewardsConfig();

}  // namespace ZD
