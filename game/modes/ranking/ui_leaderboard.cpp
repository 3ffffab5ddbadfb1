/*
 * Fills the rows of a ranking and runs the screen around them. Show subscribes to the clock and
 * draws the player's own row at once, while the list of the best is built when the opening
 * animation has finished. That step ends with PaySeasons, so anything it opens comes over a
 * finished screen. The derived screen supplies the data, and a row turns a rank into its cup, text
 * and rewards.
 */
#include "game/modes/ranking/ui_leaderboard.h"

#include "engine/language/language.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "game/core/clock/timer_system.h"
#include "game/core/utils/amount_text.h"
#include "game/core/utils/time_texts.h"
#include "game/data/items/avatars.h"
#include "game/data/items/item_texts.h"
#include "game/garage/others/other_user_info_context.h"
#include "game/online/player_text.h"
#include "game/profile/user_info.h"
#include "game/ui/rewards/reward_row.h"

namespace ZD {

static const engine::Registered<ElementRankingLeaderboard> registered;

std::string EndsInText(engine::TimeSpan left) {
  return std::string(engine::Translate("lb_end")) + ": " + Helper::TimeToString_HMS(left);
}

// --- A row

void ElementRankingLeaderboard::Fields(engine::FieldList& f) {
  f("colorRankTop", colorRankTop)("colorRankNormal", colorRankNormal)("labelScoreUser", labelScoreUser);
  f("labelRanking", labelRanking)("avatar", avatar)("frame", frame)("background", background);
  f("labelNameUser", labelNameUser)("iconCup", iconCup)("listUIRewards", listUIRewards)("spriteCup", spriteCup);
  f("ShowUserInfo", &ElementRankingLeaderboard::ShowUserInfo);
}

void ElementRankingLeaderboard::ShowUserInfo() {
  // A row without an id, such as one not filled yet, does nothing when tapped.
  if (!UserId.empty()) OtherUserInfoContext::Current().GetOtherUserInfo(UserId);
}

void ElementRankingLeaderboard::Init(const UserRankingSurvival& user, const RewardRows& rankRewards) {
  UserId = user.UserId;
  ShowRank(user.RankNumber);
  labelScoreUser->SetText(AmountText(user.Score));
  ShowPlayer(user.PlayerData.value_or(InfoSurvivalRanking()), 15);
  // Ranks below 1 skip the lookup and get an empty reward list, which also clears what a reused
  // row showed before.
  InitRewards(user.RankNumber > 0 ? FindRank(rankRewards, user.RankNumber) : nullptr);
}

void ElementRankingLeaderboard::InitTime(const UserRankingSurvival& user) {
  UserId = user.UserId;
  ShowRank(user.RankNumber);
  // A score of 83500 becomes 83.5 seconds; dividing by 1000.0 keeps the fraction.
  labelScoreUser->SetText(Helper::FulllTime_HMS(engine::TimeSpan::FromSeconds(user.Score / 1000.0)));
  ShowPlayer(user.PlayerData.value_or(InfoSurvivalRanking{"Unknown", "a0|f1"}), 24);
}

void ElementRankingLeaderboard::InitRewards(const RewardsModeSurvival* row) {
  listUIRewards->Show(row ? row->FirstRewards() : PackageList());
}

void ElementRankingLeaderboard::ShowRank(int rank) {
  // Rank 2 shows the cup spriteCup[1] and no number, rank 4 the text "4" without a cup, and rank 0
  // the text for no rank. The sprite list needs three entries, since at() throws beyond its end.
  const bool hasCup = rank >= 1 && rank <= 3;
  labelRanking->SetText(rank < 1 ? engine::Translate("rank_none") : hasCup ? "" : std::to_string(rank));
  iconCup->object.SetActive(hasCup);
  if (hasCup) iconCup->picture = spriteCup.at(rank - 1);
  if (background) background->color = rank > 3 ? colorRankNormal : colorRankTop;
}

void ElementRankingLeaderboard::ShowPlayer(const InfoSurvivalRanking& player, int longestName) {
  labelNameUser->SetText(Helper::AddDotToTextLength(PlayerText::Line(player.DisplayName), longestName));
  // The local pictures are hidden for a player whose avatar can be downloaded, but are set below
  // all the same.
  avatar->object.SetActive(!player.CanDownloadAvatar());
  frame->object.SetActive(!player.CanDownloadAvatar());
  avatar->picture = Helper::GetAvatarLocal(player.Avatar);
  frame->picture = Helper::GetFrameLocal(player.Avatar);
}

// --- The screen

void UILeaderboard::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("lb_endTime", lb_endTime)("currentRanking", currentRanking)("parentContentRanking", parentContentRanking);
  f("messageNoLeaderboard", messageNoLeaderboard)("messageNotPlay", messageNotPlay);
}

void UILeaderboard::Show() {
  // Both subscriptions are made before UIBase::Show, so neither event can be missed while it runs.
  OnFinishAnimationShow.Add(this, &UILeaderboard::LoadLeaderboard);
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &UILeaderboard::ShowTimeLeft);
  UIBase::Show();
  LoadCurrentInfo();
  ShowTimeLeft();
}

void UILeaderboard::OnDisabled() {
  // The timer system may already be gone when the screen is disabled, so it is tested before the
  // handler is removed.
  if (TimerSystem::Instance) TimerSystem::Instance->OnChangeValueTimer.Remove(this, &UILeaderboard::ShowTimeLeft);
  UIBase::OnDisabled();
}

void UILeaderboard::ShowTimeLeft() { lb_endTime->SetText(EndsInText(TimeLeft())); }

void UILeaderboard::LoadCurrentInfo() {
  const auto own = OwnEntry();
  // The message and the own row exclude each other: one of them is shown, depending on whether
  // there is an entry.
  messageNotPlay->SetActive(!own);
  currentRanking->object.SetActive(own.has_value());
  if (own) currentRanking->Init(*own, RankRewards());
}

void UILeaderboard::LoadLeaderboard() {
  users = TopUsers();
  std::erase_if(users, [](const UserRankingSurvival& user) { return !user.IsValid(); });
  // The server may not have heard of the player's newest name and picture.
  for (UserRankingSurvival& user : users)
    if (user.UserId == UserInfo::GetUserId()) user = UserRankingSurvival::OfPlayer(user.RankNumber, user.Score);
  // Counted after the invalid entries are dropped, so a list of nothing but those also shows the
  // message.
  messageNoLeaderboard->SetActive(users.empty());
  // The row callback reads the member users, which outlives this call, and not a local list.
  parentContentRanking->Show<ElementRankingLeaderboard>(
      static_cast<int>(users.size()),
      [this](ElementRankingLeaderboard& row, int index) { row.Init(users[index], RankRewards()); });
  PaySeasons();
}

}  // namespace ZD
