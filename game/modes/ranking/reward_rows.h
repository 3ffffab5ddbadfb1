// What the tables of side modes pay for a score, or for a place at the end of a season.
#pragma once

#include <string>
#include <vector>

#include "game/data/rewards/package.h"

namespace ZD {

struct RewardsModeSurvival {
  std::string score;  // the score to reach; or the ranks "1", "4-10", or "100+" for all above 100
  Package package_1, package_2, package_3, package_4;

  int Score() const;
  bool HasRank(int rank) const;
  // Copies, to be given or shown.
  PackageList AllRewards() const;
  PackageList FirstRewards() const;  // of each package

  void Fields(engine::FieldList& f);
};

using RewardRows = std::vector<RewardsModeSurvival>;

const RewardsModeSurvival* FindRank(const RewardRows& rows, int rank);  // the first that has it, or none

}  // namespace ZD
