/*
 * Ties the members of the world boss messages to their field names, for requests and answers
 * alike. A message that holds others, such as a ranking row with its PlayerData, names only the
 * member, and the inner type lists its own fields. The strings are what the two sides must agree
 * on, so they must not change along with a member's name.
 */
#include "game/pvp/world_boss/season/season_messages.h"

namespace ZD {

void InfoWorldBoss::Fields(engine::FieldList& f) {
  // CurrentTime comes with the two end times so that the time left can be reckoned without the
  // device's clock.
  f("Season", Season)("EndTime", EndTime)("CurrentTime", CurrentTime)("MaxHP", MaxHP)("Version", Version);
  f("Active", Active)("BossType", BossType)("ResetTime", ResetTime);
}

void PlayerDataWorldBoss::Fields(engine::FieldList& f) { f("DisplayName", DisplayName)("AvatarUrl", AvatarUrl); }

void InfoElementRankingWorldBoss::Fields(engine::FieldList& f) {
  f("RankNumber", RankNumber)("UserId", UserId)("Score", Score)("PlayerData", PlayerData);
}
void InfoTopScoreWorldBoss::Fields(engine::FieldList& f) { f("TopUser", TopUser)("YourScore", YourScore); }

void InfoElementTopKillWorldBoss::Fields(engine::FieldList& f) {
  f("Season", Season)("PembrinId", PembrinId)("PlayerData", PlayerData);
}
void InfoTopKillWorldBoss::Fields(engine::FieldList& f) { f("TopKillBoss", TopKillBoss); }

void GetWorldBossInfoRequest::Fields(engine::FieldList& f) { f("LastSeason", LastSeason)("PembrinId", PembrinId); }
void GetTopScoreWorldBossRequest::Fields(engine::FieldList& f) {
  f("PembrinId", PembrinId)("StartPosition", StartPosition);
}
void GetTopKillWorldBossRequest::Fields(engine::FieldList& f) { f("StartPosition", StartPosition); }

}  // namespace ZD
