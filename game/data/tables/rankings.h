// What places in a season's ranking give, and the ladder of the battles one against one.
#pragma once

#include <string>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

// A band of places; bands stand in ascending order.
struct RewardsTopPVP {
  int rankMin = 0;
  int rankMax = 0;  // 0 for no end
  std::vector<Package> rewards;
  void Fields(engine::FieldList& f);
};
// Of the band that a place lies in; beyond all of them the last one's.
const std::vector<Package>& RewardsOfPlace(const std::vector<RewardsTopPVP>& bands, int place);
PackageList FirstRewards(const std::vector<Package>& bundles);  // of each that isn't empty

enum class ERankPVP {
  Recruit,
  Private,
  Corporal,
  Sergeant,
  Staff_Sergeant,
  Second_Lieutenant,
  Lieutenant,
  Captain,
  Major,
  Lieutenant_Colonel,
  Colonel,
  Senior_Colonel,
  Major_General,
  Lieutenant_General,
  General
};

struct RewardsPVPWin {
  ERankPVP eRank = ERankPVP::Recruit;
  int coin = 0, honorPoint = 0;
  void Fields(engine::FieldList& f);
};
struct RewardsUpgradeRankPVP {
  ERankPVP eRank = ERankPVP::Recruit;
  int battlePoint = 0;                     // from which on a player has the rank
  int coin = 0, cash = 0, honorPoint = 0;  // once, when it is reached
  void Fields(engine::FieldList& f);
};

class DataRewardsPVPMode {
 public:
  void Fields(engine::FieldList& f);

  const RewardsPVPWin& GetRewardsPvpWin(ERankPVP rank) const;  // nothing for a rank without a row, here and below
  const RewardsUpgradeRankPVP& GetRewardsUpgradeRank(ERankPVP rank) const;
  const std::vector<RewardsUpgradeRankPVP>& GetRewardsRanking() const { return rewardsUpgradeRank; }
  int GetBattlePointUgradeRank(ERankPVP rank) const { return GetRewardsUpgradeRank(rank).battlePoint; }
  ERankPVP GetRankPvp(int battlePoints) const;
  static std::string GetRankName(ERankPVP rank);
  const std::vector<Package>& GetRewardsTopPVP(int place) const { return RewardsOfPlace(rewardstopPVP, place); }

 private:
  std::vector<RewardsPVPWin> rewardsPvpWin;
  std::vector<RewardsUpgradeRankPVP> rewardsUpgradeRank;  // in ascending order
  std::vector<RewardsTopPVP> rewardstopPVP;
};

namespace Tables {
extern Table<DataRewardsPVPMode> dataRewardsPVPMode;
}

}  // namespace ZD
