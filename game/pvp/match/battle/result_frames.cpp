/*
 * Fills one player's side of the result screen from the EndGameData it is given.
 * FrameResultEndGamePVP sets the title and score itself and passes the same data on to
 * InfoPlayerEndGamePVP for the player's looks and rank, and to RewardsEndGamePVP for the rewards
 * and the change of battle points. Without a result, ShowPlayerOnly fills in just the player.
 */
#include "game/pvp/match/battle/result_frames.h"

#include <algorithm>
#include <cmath>

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/utils/amount_text.h"
#include "game/data/items/avatars.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/rankings.h"
#include "game/garage/others/other_user_info_context.h"
#include "game/online/player_text.h"
#include "game/pvp/match/pvp_messages.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<InfoPlayerEndGamePVP> registeredPlayer;
static const engine::Registered<RewardsEndGamePVP> registeredRewards;
static const engine::Registered<FrameResultEndGamePVP> registeredFrame;

void InfoPlayerEndGamePVP::Fields(engine::FieldList& f) {
  f("imgAvatar", imgAvatar)("imgFrame", imgFrame)("imgRank", imgRank)("lbPlayerName", lbPlayerName);
  f("lbLevel", lbLevel)("lbRanking", lbRanking)("valueCurrentBattlePoint", valueCurrentBattlePoint);
  f("ShowUserInfo", &InfoPlayerEndGamePVP::ShowUserInfo);
}

void InfoPlayerEndGamePVP::SetInfo(const EndGameData& player) {
  // Kept for ShowUserInfo, which may be called long after the data is gone.
  userId = player.PembrinId;
  imgAvatar->picture = Helper::GetAvatarLocal(player.AvatarUrl);
  // Picture and frame are both looked up from the one AvatarUrl.
  imgFrame->picture = Helper::GetFrameLocal(player.AvatarUrl);
  lbPlayerName->SetText(PlayerText::Name(player.DisplayName));
  // Level comes as a float. It is clamped before the cast, because converting a float beyond int's
  // range is undefined, and then rounded: 11.8 becomes 12.
  lbLevel->SetKey("lb_lv", static_cast<int>(std::nearbyint(std::clamp(player.Level, 0.0f, 9999.0f))));
  // The rank's name and picture both follow from the points after the match, so they already show
  // a rise or fall.
  const ERankPVP rank = Tables::dataRewardsPVPMode->GetRankPvp(player.eloCur);
  lbRanking->SetText(DataRewardsPVPMode::GetRankName(rank));
  imgRank->picture = Utils::GetSpriteRankingPVP(rank);
  valueCurrentBattlePoint->SetText(AmountText(player.eloCur));
}

void InfoPlayerEndGamePVP::ShowUserInfo() {
  // Without an id there is nobody to look up, and the call does nothing.
  if (!userId.empty()) OtherUserInfoContext::Current().GetOtherUserInfo(userId);
}

void RewardsEndGamePVP::Fields(engine::FieldList& f) {
  f("lbBattlePoint", lbBattlePoint)("arrowUp", arrowUp)("arrowDown", arrowDown);
  f("rewards_1", rewards_1)("rewards_2", rewards_2)("colorWin", colorWin)("colorLose", colorLose);
}

void RewardsEndGamePVP::InitRewards(const EndGameData& player, bool isDraw) {
  const PackageList rewards = BundleOf(player.Rewards).GetAvaiablePackages();
  // Two cells share the list. With one reward, the first cell shows it and i becomes 1, so the
  // second is hidden; with none, both are hidden. Rewards after the second are not shown.
  for (size_t i = 0; const auto& cell : {rewards_1, rewards_2}) {
    cell->object.SetActive(i < rewards.size());
    if (i < rewards.size()) cell->Init(*rewards[i++]);
  }
  // Widened to 64 bits so that the difference of two ints cannot overflow. From 330 to 320 gives
  // -10, shown in colorLose with the down arrow.
  const int64_t change = int64_t{player.eloCur} - player.eloPre;
  lbBattlePoint->SetText(std::to_string(change));
  // A draw takes colorWin and no arrow whatever the change, though the number is still shown. A
  // change of zero looks the same.
  lbBattlePoint->color = change >= 0 || isDraw ? colorWin : colorLose;
  arrowUp->SetActive(change > 0 && !isDraw);
  arrowDown->SetActive(change < 0 && !isDraw);
}

void FrameResultEndGamePVP::Fields(engine::FieldList& f) {
  f("lbTitleResult", lbTitleResult)("pvpScore", pvpScore)("lbTextReasonLose", lbTextReasonLose);
  f("infoPlayer", infoPlayer)("rewardsEndGame", rewardsEndGame);
}

void FrameResultEndGamePVP::ShowPlayerOnly(const EndGameData& player) {
  // Showing a frame is part of filling it; a frame that is not filled stays as it was.
  object.SetActive(true);
  infoPlayer->SetInfo(player);
}

void FrameResultEndGamePVP::ShowInfo(const EndGameData& player, const char* titleKey, bool isDraw) {
  ShowPlayerOnly(player);
  lbTitleResult->SetKey(titleKey);
  pvpScore->SetText(AmountText(player.Score));
  rewardsEndGame->InitRewards(player, isDraw);
}

void FrameResultEndGamePVP::SetTitleLose(const std::string& reason) {
  // The label is optional, and a frame without one ignores the reason. An empty reason clears the
  // text.
  if (lbTextReasonLose) lbTextReasonLose->SetText(reason);
}

}  // namespace ZD
