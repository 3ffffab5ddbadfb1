#include "game/modes/escort/ui_escort_leadboard.h"

#include "game/core/clock/timer_system.h"
#include "game/modes/escort/escort_tables.h"
#include "game/modes/escort/mode_escort_controller.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UIEscortLeadboard> registered{"UI/Escort/UI Leader Board Escort"};

static ModeEscortController& Escort() { return ModeEscortController::Current(); }

void UIEscortLeadboard::Show() {
  responeRanking = Escort().GetTopRanking().value_or(GetTopScoreSurvivalResponse());
  Messages::EVENT_END_SEASON_ESCORT_MODE.Listen(this, &UIEscortLeadboard::EndSeason);
  UILeaderboard::Show();
}

void UIEscortLeadboard::OnDisabled() {
  if (TimerSystem::Instance) Escort().ClearTopRanking();
  UILeaderboard::OnDisabled();
}

std::optional<UserRankingSurvival> UIEscortLeadboard::OwnEntry() const {
  const CurrentUserRankingSurvival& own = responeRanking.YourScore;
  if (own.RankNumber < 0) return {};
  return UserRankingSurvival::OfPlayer(own.RankNumber, own.NearestScore());
}

const RewardRows& UIEscortLeadboard::RankRewards() const { return Tables::dataRewardsModeEscort->rewardsLeaderboard; }
engine::TimeSpan UIEscortLeadboard::TimeLeft() const { return Escort().TimeLeft(); }
void UIEscortLeadboard::PaySeasons() { Escort().ReceiveRewardsLeaderboard(); }

}  // namespace ZD
