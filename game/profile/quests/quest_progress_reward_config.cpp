/*
 * Loads two tables of milestones for daily points, picks the one that applies to this player and
 * finds a milestone by its points.
 */
#include "game/profile/quests/quest_progress_reward_config.h"

#include <algorithm>

#include "game/data/config/game_config_manager.h"
#include "game/data/tables/table.h"

namespace ZD {

static Table<QuestProgressRewardConfig> older("questProgressDailyPointConfig");
static Table<QuestProgressRewardConfig> newer("questProgressDailyPointConfig_V2");

void QuestProgressReward::Fields(engine::FieldList& f) { f("point", point)("reward", reward); }
void QuestProgressRewardConfig::Fields(engine::FieldList& f) { f("rewards", rewards); }

// The pointer leads into the rewards vector, so it holds only as long as that vector is unchanged.
const QuestProgressReward* QuestProgressRewardConfig::GetRewards(int point) const {
  const auto found = std::ranges::find(rewards, point, &QuestProgressReward::point);
  return found == rewards.end() ? nullptr : &*found;
}

const QuestProgressRewardConfig& GetDataQuestRewardsConfig() {
  const auto config = GameConfigManager::NewConfigDailyQuestRewards();
  // The comparison is strict: a player whose first version equals VersionCheck keeps the older
  // table, as does everyone while the config is inactive.
  return config.Active && config.VersionCheck < GameConfigManager::FirstVersionInstall() ? *newer : *older;
}

}  // namespace ZD
