/*
 * Fills one row of the versus ranking: place, player, points and the season's rewards for that
 * place. SetInfo does nearly all of it and keeps the id that ShowUserInfo later looks up; the
 * background is left to SetColorRank, which the owner of the row calls separately.
 */
#include "game/pvp/match/lobby/element_ranking_pvp.h"

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/utils/amount_text.h"
#include "game/data/items/avatars.h"
#include "game/data/items/item_texts.h"
#include "game/data/tables/rankings.h"
#include "game/garage/others/other_user_info_context.h"
#include "game/online/player_text.h"
#include "game/profile/user_info.h"
#include "game/pvp/match/pvp_context.h"
#include "game/ui/rewards/reward_look.h"
#include "game/ui/rewards/reward_row.h"

namespace ZD {

static const engine::Registered<ElementRankingPVP> registered;

static constexpr int NAME_LETTERS = 17;

void ElementRankingPVP::Fields(engine::FieldList& f) {
  f("iconRanking", iconRanking)("labelRanking", labelRanking)("labelPlayerName", labelPlayerName);
  f("labelBattlePoint", labelBattlePoint)("background", background)("iconAvatar", iconAvatar)("iconFrame", iconFrame);
  f("colorRankTop", colorRankTop)("colorRankTopNormal", colorRankTopNormal)("iconRank", iconRank);
  f("spriteCups", spriteCups)("uiRewards", uiRewards)("ShowUserInfo", &ElementRankingPVP::ShowUserInfo);
}

void ElementRankingPVP::SetInfo(const InfoPVPRanking& row) {
  // A row may come without PlayerData. Name, avatar and id then take fixed values together, so the
  // steps below need no special case.
  const UserPVPRanking player = row.PlayerData.value_or(UserPVPRanking{"abc", "a0|f1"});
  UserId = row.PlayerData ? row.UserId : "abcd";
  SetRank(row.RankNumber);
  labelBattlePoint->SetText(AmountText(row.Score));
  SetUserName(player.DisplayName);
  // The player's own row takes its avatar from the local profile, so a recent change shows even if
  // the ranking still has the old one.
  const std::string avatar = UserId == UserInfo::GetUserId() ? Helper::ConvertAvatarToServer() : player.AvatarUrl;
  iconAvatar->picture = Helper::GetAvatarLocal(avatar);
  iconFrame->picture = Helper::GetFrameLocal(avatar);
  iconRank->picture = Utils::GetSpriteRankingPVP(Tables::dataRewardsPVPMode->GetRankPvp(row.Score));
  uiRewards->Show(RewardsOfSeason(row.RankNumber));
}

void ElementRankingPVP::SetRank(int place) {
  // Places count from 1 and the pictures from 0. With three cups, place 3 shows spriteCups[2] and
  // no number, while place 4 hides the cup and shows "4". Place 0 gets no cup either, which keeps
  // the index valid.
  const bool hasCup = place >= 1 && place <= std::ssize(spriteCups);
  iconRanking->object.SetActive(hasCup);
  if (hasCup) iconRanking->picture = spriteCups[place - 1];
  labelRanking->SetText(hasCup ? "" : std::to_string(place));
}

void ElementRankingPVP::SetUserName(const std::string& name) {
  labelPlayerName->SetText(Helper::AddDotToTextLength(PlayerText::Name(name), NAME_LETTERS));
}

// The limit of 3 is fixed here and does not follow the number of cups.
void ElementRankingPVP::SetColorRank(int place) { background->color = place <= 3 ? colorRankTop : colorRankTopNormal; }
void ElementRankingPVP::ShowUserInfo() { OtherUserInfoContext::Current().GetOtherUserInfo(UserId); }

}  // namespace ZD
