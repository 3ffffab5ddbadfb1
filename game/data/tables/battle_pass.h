// The battle pass: what its tiers give, and what they cost.
#pragma once

#include <string>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

class DataBattlePass {
 public:
  std::string ProductIdVip, ProductId;
  int PointBase = 0;  // points for a tier
  int CashBase = 0;   // for each point that is missing, to buy the next tier
  std::vector<Package> ListRewardFree;

  void Fields(engine::FieldList& f);

  int CountReward() const { return static_cast<int>(ListRewardFree.size()); }
  // Type 1 is the VIP pass, which had other rewards in its first season, 0.
  const std::vector<Package>& GetListRewardPurchase(int type, int season) const {
    return type != 1 ? purchase : season == 0 ? purchaseVip1 : purchaseVip2;
  }

 private:
  std::vector<Package> purchase, purchaseVip1, purchaseVip2;
};

namespace Tables {
extern Table<DataBattlePass> dataBattlePass;
}

}  // namespace ZD
