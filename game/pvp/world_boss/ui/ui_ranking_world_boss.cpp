#include "game/pvp/world_boss/ui/ui_ranking_world_boss.h"

#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "engine/ui/scroll.h"
#include "game/data/items/avatars.h"
#include "game/data/tables/world_boss.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/pvp/world_boss/season/world_boss_controller.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/window.h"

namespace ZD {

static const engine::Registered<ElementRankingWorldBoss> registeredRow;
static const RegisteredWindow<UIRankingWorldBoss> registered{"UI/07 UIWorldBoss/UIRankWorldBoss"};

static const InfoTopScoreWorldBoss& Ranking() { return WorldBossController::Current().InfoTopScore(); }
static std::string Grouped(double score) { return engine::NumberText(score, "0,0", '.'); }
static std::string ScoreText(double score) { return score < 1000 ? engine::NumberText(score, "0") : Grouped(score); }

// --- A row

void ElementRankingWorldBoss::Fields(engine::FieldList& f) {
  ElementRankingLeaderboard::Fields(f);
  f("_gBGMe", _gBGMe);
}

void ElementRankingWorldBoss::InitInfo(const InfoElementRankingWorldBoss& row) {
  Fill(row.UserId, row.RankNumber, ScoreText(static_cast<double>(row.Score)), row.PlayerData);
}

void ElementRankingWorldBoss::InitInfo(const CurrentUserRankingSurvival& own) {
  Fill(UserInfo::GetUserId(), own.RankNumber, own.RankNumber < 1 ? "_/_" : Grouped(own.Score), {});
}

void ElementRankingWorldBoss::Fill(const std::string& userId, int place, const std::string& score,
                                   const PlayerDataWorldBoss& card) {
  const bool isOwn = userId == UserInfo::GetUserId();
  UserId = userId;
  _gBGMe->SetActive(isOwn);
  labelScoreUser->SetText(score);
  ShowRank(place);
  if (place < 1) labelRanking->SetText("_/_");
  ShowPlayer(isOwn ? InfoSurvivalRanking{Player::Instance->GetPlayerName(), Helper::ConvertAvatarToServer()}
                   : InfoSurvivalRanking{card.DisplayName, card.AvatarUrl},
             15);
  SetReward(place);
}

void ElementRankingWorldBoss::SetReward(int ranking) {
  listUIRewards->Show(ranking > 0 ? FirstRewards(Tables::dataWorldBoss->GetRewardsTop(ranking)) : PackageList());
}

// --- The screen

void UIRankingWorldBoss::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("_scroller", _scroller)("_myRanking", _myRanking)("_txtRemainTime", _txtRemainTime)("_txtScore", _txtScore);
  f("messageNoLeaderboard", messageNoLeaderboard)("messageNotPlay", messageNotPlay);
}

void UIRankingWorldBoss::Show() {
  UIBase::Show();
  const CurrentUserRankingSurvival& own = Ranking().YourScore;
  _myRanking->object.SetActive(own.Score >= 0);
  messageNotPlay->SetActive(own.Score < 0);
  if (own.Score >= 0) _myRanking->InitInfo(own);
  _txtScore->SetText(ScoreText(std::max(own.Score, 0.0f)));
  messageNoLeaderboard->SetActive(Ranking().TopUser.empty());
  _scroller->Show<ElementRankingWorldBoss>(
      static_cast<int>(Ranking().TopUser.size()),
      [](ElementRankingWorldBoss& row, int index) { row.InitInfo(Ranking().TopUser.at(index)); });
  _scroller->object.Need<engine::Scroll>().OnScroll.Add(this, &UIRankingWorldBoss::OnScroll);
  UpdateTime();
  Messages::EVENT_CHANGE_TIME_WB.Listen(this, &UIRankingWorldBoss::UpdateTime);
}

void UIRankingWorldBoss::UpdateTime() {
  const WorldBossController& season = WorldBossController::Current();
  if (season.IsLoaded()) _txtRemainTime->SetText(season.GetTimeRemain());
}

void UIRankingWorldBoss::OnScroll() {
  const engine::Scroll& scroll = _scroller->object.Need<engine::Scroll>();
  const bool isAtEnd = scroll.Range().y > 0 && scroll.Offset().y >= scroll.Range().y - 1;
  if (!std::exchange(wasAtEnd, isAtEnd) && isAtEnd && !_isLazyLoading) Run(LazyLoad());
}

engine::Routine UIRankingWorldBoss::LazyLoad() {
  _isLazyLoading = true;
  WaitingCanvas::Instance()->Show(15);
  co_await engine::Seconds(1);
  const auto add = [self = engine::Ref(this)](const InfoTopScoreWorldBoss& ranking) {
    WaitingCanvas::Instance()->Hide();
    if (!self) return;
    self->_scroller->SetCount(static_cast<int>(ranking.TopUser.size()));
    self->_isLazyLoading = false;
  };
  WorldBossController::Current().GetTopScoreRequest(add, _scroller->Count(), {this, [this] { _isLazyLoading = false; }},
                                                    false);
}

}  // namespace ZD
