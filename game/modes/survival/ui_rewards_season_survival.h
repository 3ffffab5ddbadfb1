// Gives and shows what a place in an ended season has earned, in any mode. Who opens it ends with ShowRewards.
#pragma once

#include "game/ui/rewards/ui_show_reward.h"

namespace engine {
class Label;
}

namespace ZD {

class UIRewardsSeasonSurvival : public UIShowReward {
 public:
  void Give(const PackageList& rewards, PlacementLog placement);  // at once, and saves
  void ShowRewardsPVPLastSeason(const PackageList& rewards, bool isPvp);
  void ShowRewardsEscort(const PackageList& rewards) { Give(rewards, PlacementLog::Escort); }
  void ShowTextRank(int playerRank);
  void ShowTextSeason(int lastSeason);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> lbRankSeason, lbTitleRewardsSeason;
};

}  // namespace ZD
