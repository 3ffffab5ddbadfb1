// The leaderboard of the escort, as the server has just told it.
#pragma once

#include "game/modes/ranking/ui_leaderboard.h"

namespace ZD {

class UIEscortLeadboard : public UILeaderboard {
 public:
  void Show() override;
  void EndSeason() { Hide(); }
  void OnDisabled() override;

 private:
  std::vector<UserRankingSurvival> TopUsers() const override { return responeRanking.TopUser; }
  std::optional<UserRankingSurvival> OwnEntry() const override;
  const RewardRows& RankRewards() const override;
  engine::TimeSpan TimeLeft() const override;
  void PaySeasons() override;

  GetTopScoreSurvivalResponse responeRanking;
};

}  // namespace ZD
