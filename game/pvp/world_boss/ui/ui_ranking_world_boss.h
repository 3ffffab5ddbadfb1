// Who has done the world boss the most damage this season. More rows are fetched when the list is scrolled to its end.
#pragma once

#include "game/modes/ranking/ui_leaderboard.h"
#include "game/pvp/world_boss/season/season_messages.h"

namespace ZD {

class ElementRankingWorldBoss : public ElementRankingLeaderboard {
 public:
  void InitInfo(const InfoElementRankingWorldBoss& row);
  void InitInfo(const CurrentUserRankingSurvival& own);
  void Fields(engine::FieldList& f) override;

 private:
  void Fill(const std::string& userId, int place, const std::string& score, const PlayerDataWorldBoss& card);
  void SetReward(int ranking);

  engine::Ref<engine::Object> _gBGMe;
};

class UIRankingWorldBoss : public UIBase {
 public:
  void Show() override;  // what the season has fetched
  void Fields(engine::FieldList& f) override;

 private:
  void UpdateTime();
  void OnScroll();
  engine::Routine LazyLoad();

  engine::Ref<engine::List> _scroller;
  engine::Ref<ElementRankingWorldBoss> _myRanking;
  engine::Ref<engine::Label> _txtRemainTime, _txtScore;
  engine::Ref<engine::Object> messageNoLeaderboard, messageNotPlay;
  bool wasAtEnd = false, _isLazyLoading = false;
};

}  // namespace ZD
