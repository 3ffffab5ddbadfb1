// What travels through the room "pvp", and what the game server tells of the season's ranking.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/map.h"

namespace engine {
class FieldList;
}

namespace ZD {

// --- Before the battle

struct MatchMakingPVPResponse {
  int type = 0;  // how to enter the room
  std::string roomName;
  void Fields(engine::FieldList& f);
};

// A player's card.
struct ReadyPVPMessage {
  std::string SessionId, DisplayName, AvatarUrl, PembrinId;
  int Status = 0;
  float Atk = 0, Level = 0;
  std::string TankId, LeftDroneID, RightDroneID, WeaponID;
  int Elo = 0, CountMatching = 0;
  void Fields(engine::FieldList& f);
};

struct PreparePVPMessage {
  int Zone = 1, Level = 1, Time = 0, Mode = 0;
  PreparePVPMessage Playable() const;  // the nearest that this game has, whatever was sent
  void Fields(engine::FieldList& f);
};

struct StartGamePVPMessage {
  int Time = 0;  // seconds left
  std::vector<std::string> Players;
  void Fields(engine::FieldList& f);
};

struct NeedGameStartPVPMessage {
  int NeedSendStart = 0;
  void Fields(engine::FieldList& f);
};

struct PlayerLeftMessage {
  static constexpr int PLAYING = 2;
  std::string SessionID;
  int GameState = 0;
  void Fields(engine::FieldList& f);
};

// --- In the battle

struct SendScorePVPMessage {
  float Score = 0, CurHP = 0, MaxHP = 0;  // -1 hit points for a wreck
  std::optional<std::vector<int>> Skill;
  float Pos = 0;
  void Fields(engine::FieldList& f);
};

struct GameScoreData {
  std::string PembrinId, SessionId;
  int Score = 0;
  float CurHP = 0, MaxHP = 0;
  std::vector<int> Skill;
  float Pos = 0;
  void Fields(engine::FieldList& f);
};

struct GetScorePVPMessage {
  engine::Map<std::string, GameScoreData> GameScores;  // by seat
  void Fields(engine::FieldList& f);
};

struct DestroyGate {
  std::string SessionId;  // of who was first
  int Time = 0;           // seconds left from now on
  void Fields(engine::FieldList& f);
};

// --- Its end

enum class EWinTypePVP { DIE, SCORE, DISCONNECT };
using RewardTexts = engine::Map<std::string, std::string>;  // by the names of LoadPackage

struct EndGameData {
  std::string DisplayName, AvatarUrl, PembrinId, SessionId;
  float Level = 0;
  int Score = 0, eloPre = 0, eloCur = 0;
  RewardTexts Rewards;
  void Fields(engine::FieldList& f);
};

struct EndGameMessage {
  EndGameData LoserData, WinnerData;
  bool IsDraw = false;
  int WinType = 0;  // an EWinTypePVP, or one that only a later server knows

  std::string Reason(bool forWinner) const;  // in words; empty for an unknown one
  void Fields(engine::FieldList& f);
};

// --- The ranking

struct UserPVPRanking {
  std::string DisplayName, AvatarUrl;
  void Fields(engine::FieldList& f);
};
struct InfoPVPRanking {
  int RankNumber = 0;
  std::string UserId;
  int Score = 0;
  std::optional<UserPVPRanking> PlayerData;
  void Fields(engine::FieldList& f);
};
struct InfoMyPVPRanking {
  int Score = 0, RankNumber = -1;  // below 0 without a place
  void Fields(engine::FieldList& f);
};
struct LastSeasonMyPVPRanking {
  int LastSeason = 0, LastScore = 0, LastRank = 0;
  RewardTexts Rewards;
  void Fields(engine::FieldList& f);
};
struct DataPVPRanking {
  std::vector<InfoPVPRanking> TopUser;
  InfoMyPVPRanking YourScore;
  int Season = 0;
  std::string EndTime, CurrentTime;
  std::optional<LastSeasonMyPVPRanking> PVPRewards;
  void Fields(engine::FieldList& f);
};
struct LeaderBoardPVP {
  static constexpr const char* NAME = "GET_TOP_BP";
  using Answer = DataPVPRanking;
};

class Package;
Package BundleOf(const RewardTexts& rewards);  // without those that this game doesn't know

}  // namespace ZD
