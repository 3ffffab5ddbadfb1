#include "game/modes/survival/ui_survival_leadboard.h"

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "game/core/utils/amount_text.h"
#include "game/modes/survival/icon_mode_survival.h"
#include "game/modes/survival/milestone_popups.h"
#include "game/modes/survival/mode_survival_controller.h"
#include "game/modes/survival/survival_tables.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UISurvivalLeadboard> registered{"Survival/Leaderboard"};

static ModeSurvivalController& Survival() { return ModeSurvivalController::Current(); }

void UISurvivalLeadboard::Fields(engine::FieldList& f) {
  UILeaderboard::Fields(f);
  f("iconNotifyButtonRewardsScore", iconNotifyButtonRewardsScore)("labelScoreCurrentUser", labelScoreCurrentUser);
  f("ShowRewardsWeek", &UISurvivalLeadboard::ShowRewardsWeek);
}

void UISurvivalLeadboard::Show() {
  Messages::EVENT_UPDATE_NEW_ROUND_SURVIVAL.Listen(this, &UISurvivalLeadboard::StartNewRound);
  Messages::EVENT_RESET_DAILY_REWARDS_SURVIVAL.Listen(this, &UISurvivalLeadboard::ResetDailyRewards);
  Messages::RECEIVE_REWARDS_SURVIVAL.Listen(this, &UISurvivalLeadboard::ActiveNotifyRewardsWeek);
  UILeaderboard::Show();
  ShowDayScore(OwnEntry() ? Survival().DayScore() : 0);
  ActiveNotifyRewardsWeek();
}

std::vector<UserRankingSurvival> UISurvivalLeadboard::TopUsers() const {
  return Survival().GetListTopUserLeaderboard();
}

std::optional<UserRankingSurvival> UISurvivalLeadboard::OwnEntry() const {
  if (Survival().DayScore() < 0 || Survival().GetRanking() < 0) return {};
  return UserRankingSurvival::OfPlayer(Survival().GetRanking(), Survival().GetBestScore());
}

const RewardRows& UISurvivalLeadboard::RankRewards() const {
  return Tables::dataRewardsModeSurvival->rewardsLeaderboard;
}

engine::TimeSpan UISurvivalLeadboard::TimeLeft() const { return Survival().TimeRemain_Survival(); }

void UISurvivalLeadboard::PaySeasons() {
  if (!Survival().CanReceiveRewardsRanking()) return;
  Survival().ReceiveRewardsLeaderboard();
  if (auto* card = object.world.Find<IconModeSurvival>()) {
    card->CheckNotifyUISurvival();
    card->DisableObjectNotify();
  }
}

void UISurvivalLeadboard::ShowDayScore(int score) {
  labelScoreCurrentUser->SetText(AmountsText(score, Tables::dataRewardsModeSurvival->GetMaxiumScoreWeek()));
}

void UISurvivalLeadboard::ActiveNotifyRewardsWeek() {
  iconNotifyButtonRewardsScore->Set(Survival().CanReceiveRewardWeek());
}

void UISurvivalLeadboard::ResetDailyRewards() {
  ShowDayScore(Survival().DayScore());
  ActiveNotifyRewardsWeek();
}

void UISurvivalLeadboard::ShowRewardsWeek() { Open<UISurvivalRewardPopup>(); }

}  // namespace ZD
