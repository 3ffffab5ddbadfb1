// What the server tells of the seasons and leaderboards of side modes, and how a mode asks for it.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/time/date.h"
#include "game/online/pembrin_io.h"

namespace ZD {

// The player's own place on a leaderboard; -1 in both for none.
struct CurrentUserRankingSurvival {
  float Score = -1;
  int RankNumber = -1;

  int NearestScore() const;  // a half goes to the even one
  void Fields(engine::FieldList& f);
};

struct SeasonInfo {
  int Season = 0;
  engine::Date EndTime, CurrentTime;
  bool Active = false;
  std::optional<CurrentUserRankingSurvival> LastSeasonScore;  // in the season that the request named

  bool IsOpen() const { return Active; }
  void Fields(engine::FieldList& f);
};

struct InfoSurvivalRanking {
  std::string DisplayName, Avatar;
  int Kill = 0, TimePlay = 0;
  std::string Country;

  bool CanDownloadAvatar() const;  // it is an address, and not the two ids
  void Fields(engine::FieldList& f);
};

struct UserRankingSurvival {
  int RankNumber = 0, Score = 0;
  std::string UserId;
  std::optional<InfoSurvivalRanking> PlayerData;

  static UserRankingSurvival OfPlayer(int rank, int score);
  bool IsValid() const { return RankNumber >= 1 && Score >= 0 && PlayerData; }
  void Fields(engine::FieldList& f);
};

struct GetTopScoreSurvivalResponse {
  std::vector<UserRankingSurvival> TopUser;
  CurrentUserRankingSurvival YourScore;
  void Fields(engine::FieldList& f);
};

// The requests. A mode derives its own, which add NAME and Answer, and fills in LeaderBoardName.
struct LeaderboardRequest {
  std::string LeaderBoardName;
  void Fields(engine::FieldList& f);
};
struct SeasonRequest {
  int LastSeason = 0;
  std::string LeaderBoardName;
  void Fields(engine::FieldList& f);
};
struct ScoreRequest {
  int Score = 0;
  std::string LeaderBoardName, Avatar;
  int Kill = 0;
  int64_t TimePlay = 0;
  int Season = 0;  // to which the score belongs: in any other one the server refuses it. 0 is that which runs
  void Fields(engine::FieldList& f);
};

// A part of a mode's controller: sends its requests, and keeps why the last one failed, for the screens.
class RankingClient {
 public:
  std::string ErrorMessage;
  PembrinErrorCode ErrorStatus = PembrinErrorCode::Success;

  std::string FailureText() const;  // for the player, also when the server gave no reason

 protected:
  // For a season's loader. A late answer makes good the time-out before it, but a second failure would start a second
  // round of retries.
  static engine::Reply<> FirstFailure(engine::Reply<bool> loaded);

  // An answer that comes after the time-out still counts.
  template <MessageRequest R>
  void Send(const R& request, OnAnswer<R> answered, engine::Reply<> failed) {
    Send(Exchange::Of(request, answered, NoteError(failed)), failed);
  }

 private:
  void Send(Exchange exchange, engine::Reply<> failed);
  OnError NoteError(engine::Reply<> failed);
};

}  // namespace ZD
