// The leaderboard of a mode's season: its best players with what their places earn, the player's own row, and the time
// left. Once it is open it pays the seasons that wait. Templates extend Modes/Leaderboard.
#pragma once

#include <optional>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/math.h"
#include "engine/core/object.h"
#include "game/modes/ranking/ranking_messages.h"
#include "game/modes/ranking/reward_rows.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
class List;
class Picture;
}  // namespace engine

namespace ZD {

class RewardRow;

class ElementRankingLeaderboard : public engine::Component {
 public:
  void Init(const UserRankingSurvival& user, const RewardRows& rankRewards);
  void InitTime(const UserRankingSurvival& user);  // of a board whose scores are milliseconds
  void InitRewards(const RewardsModeSurvival* row);
  void ShowUserInfo();

  std::string UserId;

  void Fields(engine::FieldList& f) override;

 protected:
  void ShowRank(int rank);
  void ShowPlayer(const InfoSurvivalRanking& player, int longestName);

  engine::Color colorRankTop, colorRankNormal;
  engine::Ref<engine::Label> labelScoreUser, labelRanking, labelNameUser;
  engine::Ref<engine::Image> avatar, frame, background, iconCup;
  engine::Ref<RewardRow> listUIRewards;
  std::vector<engine::Asset<engine::Picture>> spriteCup;  // of the first three
};

class UILeaderboard : public UIBase {
 public:
  void Show() override;
  void StartNewRound() { Hide(); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  virtual std::vector<UserRankingSurvival> TopUsers() const = 0;
  virtual std::optional<UserRankingSurvival> OwnEntry() const = 0;  // none without a place
  virtual const RewardRows& RankRewards() const = 0;
  virtual engine::TimeSpan TimeLeft() const = 0;
  virtual void PaySeasons() = 0;

  void LoadCurrentInfo();

 private:
  void ShowTimeLeft();
  void LoadLeaderboard();

  engine::Ref<engine::Label> lb_endTime;
  engine::Ref<ElementRankingLeaderboard> currentRanking;
  engine::Ref<engine::List> parentContentRanking;
  engine::Ref<engine::Object> messageNoLeaderboard, messageNotPlay;
  std::vector<UserRankingSurvival> users;
};

std::string EndsInText(engine::TimeSpan left);

}  // namespace ZD
