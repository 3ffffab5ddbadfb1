#include "game/modes/escort/escort_tables.h"

#include <algorithm>

#include "engine/time/format.h"

namespace ZD {

Table<DataRewardsModeEscort> Tables::dataRewardsModeEscort("dataRewardsModeEscort");

void RewardsMapEscort::MilestoneRewards::Fields(engine::FieldList& f) {
  f("percentConditionHp", percentConditionHp)("alliesPoint", alliesPoint).Required("package", package);
}

void RewardsMapEscort::Fields(engine::FieldList& f) { f("indexMap", indexMap)("milestoneRewards", milestoneRewards); }

void MapEscortConfig::Fields(engine::FieldList& f) {
  f("indexMap", indexMap)("hpMultiplier", hpMultiplier)("damageMultiplier", damageMultiplier);
}

void DataRewardsModeEscort::Fields(engine::FieldList& f) {
  f("rewardsLeaderboard", rewardsLeaderboard)("rewardsMapEscort", rewardsMapEscort)("mapEscortConfig", mapEscortConfig);
  f("baseHP", baseHP)("baseDamage", baseDamage)("moveSpeed", moveSpeed)("attackRange", attackRange);
  f("bulletSpeed", bulletSpeed)("attackSpeed", attackSpeed)("moveRange", moveRange)("stopRange", stopRange);
  f("maxSpeedRange", maxSpeedRange)("maxStopRange", maxStopRange)("slow", slow)("slowTime", slowTime);
  f("rotateSpeed", rotateSpeed);
}

RewardsMapEscort::Milestones RewardsMapEscort::GetMilestoneComplete(float hpPercent) const {
  Milestones reached = milestoneRewards;
  std::erase_if(reached, [&](const MilestoneRewards& one) { return one.percentConditionHp > hpPercent; });
  return reached;
}

const RewardsMapEscort::MilestoneRewards& DataRewardsModeEscort::GetMilestoneRewardsEscort(int indexMap,
                                                                                           int milestone) const {
  return rewardsMapEscort.at(indexMap - 1).milestoneRewards.at(milestone);
}

std::string DataRewardsModeEscort::GetStringPercentHpConditional(int indexMap, int milestone) const {
  const auto& all = rewardsMapEscort.at(indexMap - 1).milestoneRewards;
  const auto percent = [&](int i) { return i == 0 ? 0 : i < std::ssize(all) ? all[i].percentConditionHp * 100 : 100; };
  return engine::Format("{0:0.##}% - {1:0.##}%", percent(milestone), percent(milestone + 1));
}

RewardsMapEscort::Milestones DataRewardsModeEscort::GetListMilestoneRewards(int indexMap, float hpPercent) const {
  const auto map = std::ranges::find(rewardsMapEscort, indexMap, &RewardsMapEscort::indexMap);
  return map == rewardsMapEscort.end() ? RewardsMapEscort::Milestones() : map->GetMilestoneComplete(hpPercent);
}

}  // namespace ZD
