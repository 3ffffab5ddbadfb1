/*
 * Ties the jackpot messages' members to the names they travel under, so each quoted key has to
 * match the server's spelling. The leaderboard nests: TopUser holds entries, and each entry holds
 * its PlayerData.
 */
#include "game/events/jackpot/jackpot_messages.h"

#include "engine/core/fields.h"

namespace ZD {

void InfoRewardJackpot::Fields(engine::FieldList& f) {
  f("yourJackPot", yourJackPot)("currentJackPot", currentJackPot)("totalUser", totalUser);
}

void MessagePlayJPRequest::Fields(engine::FieldList& f) { f("Type", Type); }

void PlayerDataJackpot::Fields(engine::FieldList& f) {
  f("DisplayName", DisplayName)("Avatar", Avatar)("RewardAt", RewardAt);
}

void InfoElementLeaderBoardJackpot::Fields(engine::FieldList& f) {
  f("RankNumber", RankNumber)("UserId", UserId)("Score", Score)("PlayerData", PlayerData);
}

void DataLeaderBoardJackpot::Fields(engine::FieldList& f) { f("TopUser", TopUser); }

}  // namespace ZD
