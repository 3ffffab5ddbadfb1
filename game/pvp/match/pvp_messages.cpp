/*
 * Gives every message its list of fields and turns some of what has arrived into something the
 * game can use. A type's Fields pairs the names in the text with its members, and one list serves
 * both directions, as with the start of the game, which is sent and received. Playable, Reason and
 * BundleOf then deal with values that the server may send but this game may not have.
 */
#include "game/pvp/match/pvp_messages.h"

#include <algorithm>

#include "engine/core/fields.h"
#include "engine/language/language.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/ids/difficulty.h"
#include "game/data/rewards/load_package.h"
#include "game/data/rewards/package.h"

namespace ZD {

using engine::FieldList;

// The quoted names are what the other side reads and writes, so a member may be renamed here but
// its text may not.
void MatchMakingPVPResponse::Fields(FieldList& f) { f("type", type)("roomName", roomName); }

void ReadyPVPMessage::Fields(FieldList& f) {
  f("SessionId", SessionId)("DisplayName", DisplayName)("AvatarUrl", AvatarUrl)("PembrinId", PembrinId);
  f("Status", Status)("Atk", Atk)("Level", Level)("TankId", TankId)("LeftDroneID", LeftDroneID);
  f("RightDroneID", RightDroneID)("WeaponID", WeaponID)("Elo", Elo)("CountMatching", CountMatching);
}

void PreparePVPMessage::Fields(FieldList& f) { f("Zone", Zone)("Level", Level)("Time", Time)("Mode", Mode); }

// Each value is limited by itself: a Zone of 0 becomes 1, a Time of 0 becomes 1 and a Time of 4000
// becomes 3599. The highest Mode is the number of names less one, which holds as long as
// EModeCampaign counts from 0 without gaps.
PreparePVPMessage PreparePVPMessage::Playable() const {
  return {.Zone = std::clamp(Zone, 1, GameConfigManager::MAX_ZONE),
          .Level = std::clamp(Level, 1, GameConfigManager::MAX_LEVEL_ZONE),
          .Time = std::clamp(Time, 1, 3599),
          .Mode = std::clamp(Mode, 0, static_cast<int>(engine::ENUM_NAMES<EModeCampaign>.size()) - 1)};
}

void StartGamePVPMessage::Fields(FieldList& f) { f("Time", Time)("Players", Players); }
void NeedGameStartPVPMessage::Fields(FieldList& f) { f("NeedSendStart", NeedSendStart); }
void PlayerLeftMessage::Fields(FieldList& f) { f("SessionID", SessionID)("GameState", GameState); }

// Score goes out as a fraction here, while GameScoreData takes it in as a whole number.
void SendScorePVPMessage::Fields(FieldList& f) {
  f("Score", Score)("CurHP", CurHP)("MaxHP", MaxHP)("Skill", Skill)("Pos", Pos);
}
void GameScoreData::Fields(FieldList& f) {
  f("PembrinId", PembrinId)("SessionId", SessionId)("Score", Score)("CurHP", CurHP)("MaxHP", MaxHP);
  f("Skill", Skill)("Pos", Pos);
}
void GetScorePVPMessage::Fields(FieldList& f) { f("GameScores", GameScores); }
void DestroyGate::Fields(FieldList& f) { f("SessionId", SessionId)("Time", Time); }

void EndGameData::Fields(FieldList& f) {
  f("DisplayName", DisplayName)("AvatarUrl", AvatarUrl)("PembrinId", PembrinId)("SessionId", SessionId);
  f("Level", Level)("Score", Score)("eloPre", eloPre)("eloCur", eloCur)("Rewards", Rewards);
}
void EndGameMessage::Fields(FieldList& f) {
  f("LoserData", LoserData)("WinnerData", WinnerData)("IsDraw", IsDraw)("WinType", WinType);
}

std::string EndGameMessage::Reason(bool forWinner) const {
  // A number without a name in EWinTypePVP ends here, before a text is looked up that may not
  // exist.
  if (engine::NameOf(EWinTypePVP{WinType}).empty()) return "";
  // WinType 1 gives "lb_desc_wintype_1" to the winner and "lb_desc_losetype_1" to the loser, so a
  // new type needs both texts. IsDraw plays no part.
  return engine::Translate((forWinner ? "lb_desc_wintype_" : "lb_desc_losetype_") + std::to_string(WinType));
}

void UserPVPRanking::Fields(FieldList& f) { f("DisplayName", DisplayName)("AvatarUrl", AvatarUrl); }
void InfoPVPRanking::Fields(FieldList& f) {
  f("RankNumber", RankNumber)("UserId", UserId)("Score", Score)("PlayerData", PlayerData);
}
void InfoMyPVPRanking::Fields(FieldList& f) { f("Score", Score)("RankNumber", RankNumber); }
void LastSeasonMyPVPRanking::Fields(FieldList& f) {
  f("LastSeason", LastSeason)("LastScore", LastScore)("LastRank", LastRank)("Rewards", Rewards);
}
void DataPVPRanking::Fields(FieldList& f) {
  f("TopUser", TopUser)("YourScore", YourScore)("Season", Season)("EndTime", EndTime)("CurrentTime", CurrentTime);
  f("PVPRewards", PVPRewards);
}

Package BundleOf(const RewardTexts& rewards) {
  Package package;
  // All entries go into the same package, and an empty map leaves it empty.
  for (const auto& [name, value] : rewards) LoadPackage::Load(package, name, value);
  return package;
}

}  // namespace ZD
