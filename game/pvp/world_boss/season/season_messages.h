// What the game asks its server about the world boss, outside of battles.
#pragma once

#include <string>
#include <vector>

#include "engine/time/date.h"
#include "game/modes/ranking/ranking_messages.h"

namespace ZD {

struct InfoWorldBoss {
  int Season = 0;
  int64_t EndTime = 0, CurrentTime = 0;  // milliseconds since 1970
  float MaxHP = 0;
  int Version = 0;
  bool Active = false;
  int BossType = 0;
  int64_t ResetTime = 0;  // when the next season begins

  bool IsOpen() const { return Active || Version <= 101516; }  // else it is for a later version of the game
  engine::Date GetEndTime_UTC() const { return engine::Date::FromUnix(EndTime / 1000); }
  engine::Date GetCurrentTime_UTC() const { return engine::Date::FromUnix(CurrentTime / 1000); }
  engine::Date GetResetTime_UTC() const { return engine::Date::FromUnix(ResetTime / 1000); }
  void Fields(engine::FieldList& f);
};

struct PlayerDataWorldBoss {
  std::string DisplayName, AvatarUrl;
  void Fields(engine::FieldList& f);
};

struct InfoElementRankingWorldBoss {
  int RankNumber = 0;
  std::string UserId;
  int64_t Score = 0;  // the damage of the whole season
  PlayerDataWorldBoss PlayerData;
  void Fields(engine::FieldList& f);
};
struct InfoTopScoreWorldBoss {
  std::vector<InfoElementRankingWorldBoss> TopUser;
  CurrentUserRankingSurvival YourScore;
  void Fields(engine::FieldList& f);
};

// Who struck a season's last blow.
struct InfoElementTopKillWorldBoss {
  int Season = 0;
  std::string PembrinId;
  PlayerDataWorldBoss PlayerData;
  void Fields(engine::FieldList& f);
};
struct InfoTopKillWorldBoss {
  std::vector<InfoElementTopKillWorldBoss> TopKillBoss;
  void Fields(engine::FieldList& f);
};

struct GetWorldBossInfoRequest {
  static constexpr const char* NAME = "GET_WORLDBOSS_INFO";
  using Answer = InfoWorldBoss;
  int LastSeason = 0;
  std::string PembrinId;
  void Fields(engine::FieldList& f);
};
struct GetTopScoreWorldBossRequest {
  static constexpr const char* NAME = "GET_TOPSCORE_WORLDBOSS";
  using Answer = InfoTopScoreWorldBoss;
  std::string PembrinId;
  int StartPosition = 0;
  void Fields(engine::FieldList& f);
};
struct GetHPWorldBossRequest {
  static constexpr const char* NAME = "GET_HP_WORLDBOSS";  // answered by a bare number
};
struct GetTopKillWorldBossRequest {
  static constexpr const char* NAME = "GET_TOPKILL_WORLDBOSS";
  using Answer = InfoTopKillWorldBoss;
  int StartPosition = 0;
  void Fields(engine::FieldList& f);
};

}  // namespace ZD
