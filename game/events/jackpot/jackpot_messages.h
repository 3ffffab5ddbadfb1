// What the slot machine asks its server (server/features/jackpot.js).
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {
class FieldList;
}

namespace ZD {

struct InfoRewardJackpot {
  std::vector<int> yourJackPot;  // three symbols a spin
  int currentJackPot = 0;        // what a jackpot among them pays
  int totalUser = 0;             // who have paid into it
  void Fields(engine::FieldList& f);
};

struct MessagePlayJPRequest {
  static constexpr const char* NAME = "PLAY_MODE_JACKPOT";
  using Answer = InfoRewardJackpot;
  int Type = 0;  // 0 is one spin, 1 ten
  void Fields(engine::FieldList& f);
};

struct MessageGetCashJPRequest {
  static constexpr const char* NAME = "GET_CURRENT_JACKPOT";
};

struct PlayerDataJackpot {
  std::string DisplayName, Avatar;
  int64_t RewardAt = 0;  // unix milliseconds
  void Fields(engine::FieldList& f);
};

struct InfoElementLeaderBoardJackpot {
  int RankNumber = 0, Score = 0;
  std::string UserId;
  PlayerDataJackpot PlayerData;
  void Fields(engine::FieldList& f);
};

struct DataLeaderBoardJackpot {
  std::vector<InfoElementLeaderBoardJackpot> TopUser;
  void Fields(engine::FieldList& f);
};

struct MessageGetLeaderBoardJPRequest {
  static constexpr const char* NAME = "GET_TOPSCORE_JACKPOT";
  using Answer = DataLeaderBoardJackpot;
};

}  // namespace ZD
