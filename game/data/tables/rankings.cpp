/*
 * Picks rewards for places in a ranking and for ranks on the ladder. Places are matched against
 * bands and ranks against rows of their own, while battle points are turned into a rank by the
 * thresholds in the upgrade rows. Both the bands and those rows must stand in ascending order.
 */
#include "game/data/tables/rankings.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/language/language.h"

namespace ZD {

Table<DataRewardsPVPMode> Tables::dataRewardsPVPMode("dataRewardsPVPMode");

void RewardsTopPVP::Fields(engine::FieldList& f) { f("rankMin", rankMin)("rankMax", rankMax)("rewards", rewards); }

void RewardsPVPWin::Fields(engine::FieldList& f) { f("eRank", eRank)("coin", coin)("honorPoint", honorPoint); }

void RewardsUpgradeRankPVP::Fields(engine::FieldList& f) {
  f("eRank", eRank)("battlePoint", battlePoint)("coin", coin)("cash", cash)("honorPoint", honorPoint);
}

const std::vector<Package>& RewardsOfPlace(const std::vector<RewardsTopPVP>& bands, int place) {
  static const std::vector<Package> none;
  if (bands.empty()) {
    engine::LogOnce(engine::ELog::Error, "a ranking without rewards");
    return none;
  }
  // Only the upper end is compared, so the first band that reaches the place wins. With upper ends
  // 1, 3 and 0, place 2 gets the second band and place 50 the third.
  auto band = std::ranges::find_if(bands, [&](const RewardsTopPVP& b) { return b.rankMax == 0 || b.rankMax >= place; });
  return band == bands.end() ? bands.back().rewards : band->rewards;
}

PackageList FirstRewards(const std::vector<Package>& bundles) {
  PackageList firsts;
  // Empty bundles are skipped, so the result can be shorter than the input and its positions need
  // not match.
  for (const Package& bundle : bundles)
    if (!bundle.IsEmpty()) firsts.push_back(bundle.GetAvaiablePackages().front());
  return firsts;
}

template <class Row>
static const Row& OfRank(const std::vector<Row>& rows, ERankPVP rank) {
  // One default row for each row type, static so that the reference stays valid. Its numbers are 0
  // and its eRank is Recruit, whatever rank was asked for.
  static const Row none;
  auto found = std::ranges::find(rows, rank, &Row::eRank);
  return found == rows.end() ? none : *found;
}
const RewardsPVPWin& DataRewardsPVPMode::GetRewardsPvpWin(ERankPVP rank) const { return OfRank(rewardsPvpWin, rank); }
const RewardsUpgradeRankPVP& DataRewardsPVPMode::GetRewardsUpgradeRank(ERankPVP rank) const {
  return OfRank(rewardsUpgradeRank, rank);
}

void DataRewardsPVPMode::Fields(engine::FieldList& f) {
  f("rewardsPvpWin", rewardsPvpWin)("rewardsUpgradeRank", rewardsUpgradeRank)("rewardstopPVP", rewardstopPVP);
}

ERankPVP DataRewardsPVPMode::GetRankPvp(int battlePoints) const {
  ERankPVP rank = ERankPVP::Recruit;
  // The loop doesn't stop at the first match: the last row within reach decides. With thresholds
  // 0, 100 and 300, 150 points give the second row's rank; points below all of them give Recruit.
  for (const RewardsUpgradeRankPVP& row : rewardsUpgradeRank)
    if (row.battlePoint <= battlePoints) rank = row.eRank;
  return rank;
}
std::string DataRewardsPVPMode::GetRankName(ERankPVP rank) {
  return std::string(engine::Translate("lb_pvp_rank_" + std::string(engine::NameOf(rank))));
}

}  // namespace ZD
