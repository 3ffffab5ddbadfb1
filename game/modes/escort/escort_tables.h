// The designers' numbers of the escort: its truck, how strong the enemies of each road are, and what it pays. Roads
// ("maps") count from 1, their milestones from 0.
#pragma once

#include <string>
#include <vector>

#include "game/data/tables/table.h"
#include "game/modes/ranking/reward_rows.h"

namespace ZD {

struct RewardsMapEscort {
  struct MilestoneRewards {
    float percentConditionHp = 0;  // what the truck must have left, 0 to 1
    int alliesPoint = 0;
    Package package;
    void Fields(engine::FieldList& f);
  };
  using Milestones = std::vector<MilestoneRewards>;

  int indexMap = 0;
  Milestones milestoneRewards;  // the easiest first

  Milestones GetMilestoneComplete(float hpPercent) const;
  void Fields(engine::FieldList& f);
};

struct MapEscortConfig {
  int indexMap = 0;  // for who reads the table: a row counts by its place
  float hpMultiplier = 1, damageMultiplier = 1;
  void Fields(engine::FieldList& f);
};

struct DataRewardsModeEscort {
  RewardRows rewardsLeaderboard;
  std::vector<RewardsMapEscort> rewardsMapEscort;
  std::vector<MapEscortConfig> mapEscortConfig;

  // The truck and its gun, as payload.h and payload_attack.h explain them.
  float baseHP = 1, moveSpeed = 0, rotateSpeed = 0;
  float stopRange = 2, moveRange = 3, maxSpeedRange = 5, maxStopRange = 8;
  float slow = 0.7f, slowTime = 1;
  float attackRange = 0, attackSpeed = 1;
  float baseDamage = 0, bulletSpeed = 0;  // not read: the gun's template has them

  const RewardsModeSurvival* GetRewardsLeaderBoard(int ranking) const { return FindRank(rewardsLeaderboard, ranking); }
  float GetHpMultiplier(int indexMap) const { return mapEscortConfig.at(indexMap - 1).hpMultiplier; }
  float GetDamageMultiplier(int indexMap) const { return mapEscortConfig.at(indexMap - 1).damageMultiplier; }
  const RewardsMapEscort::MilestoneRewards& GetMilestoneRewardsEscort(int indexMap, int milestone) const;
  std::string GetStringPercentHpConditional(int indexMap, int milestone) const;               // "50% - 80%"
  RewardsMapEscort::Milestones GetListMilestoneRewards(int indexMap, float hpPercent) const;  // those reached

  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataRewardsModeEscort> dataRewardsModeEscort;
}

}  // namespace ZD
