// The leaderboard of survival, with the day's score and the way to its rewards.
#pragma once

#include "game/modes/ranking/ui_leaderboard.h"

namespace ZD {

class NotifyDot;

class UISurvivalLeadboard : public UILeaderboard {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  std::vector<UserRankingSurvival> TopUsers() const override;
  std::optional<UserRankingSurvival> OwnEntry() const override;
  const RewardRows& RankRewards() const override;
  engine::TimeSpan TimeLeft() const override;
  void PaySeasons() override;

  void ShowDayScore(int score);
  void ActiveNotifyRewardsWeek();
  void ResetDailyRewards();
  void ShowRewardsWeek();

  engine::Ref<NotifyDot> iconNotifyButtonRewardsScore;
  engine::Ref<engine::Label> labelScoreCurrentUser;
};

}  // namespace ZD
