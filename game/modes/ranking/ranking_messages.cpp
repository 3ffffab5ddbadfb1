#include "game/modes/ranking/ranking_messages.h"

#include <algorithm>
#include <cmath>

#include "engine/language/language.h"
#include "game/data/items/avatars.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"

namespace ZD {

void CurrentUserRankingSurvival::Fields(engine::FieldList& f) { f("Score", Score)("RankNumber", RankNumber); }

int CurrentUserRankingSurvival::NearestScore() const {
  return static_cast<int>(std::clamp(std::rint(Score), 0.0f, 2e9f));
}

void SeasonInfo::Fields(engine::FieldList& f) {
  f("Season", Season)("EndTime", EndTime)("CurrentTime", CurrentTime)("Active", Active);
  f("LastSeasonScore", LastSeasonScore);
}

void InfoSurvivalRanking::Fields(engine::FieldList& f) {
  f("DisplayName", DisplayName)("Avatar", Avatar)("Kill", Kill)("TimePlay", TimePlay)("Country", Country);
}

void UserRankingSurvival::Fields(engine::FieldList& f) {
  f("RankNumber", RankNumber)("Score", Score)("UserId", UserId)("PlayerData", PlayerData);
}

void GetTopScoreSurvivalResponse::Fields(engine::FieldList& f) { f("TopUser", TopUser)("YourScore", YourScore); }
void LeaderboardRequest::Fields(engine::FieldList& f) { f("LeaderBoardName", LeaderBoardName); }
void SeasonRequest::Fields(engine::FieldList& f) { f("LastSeason", LastSeason)("LeaderBoardName", LeaderBoardName); }

void ScoreRequest::Fields(engine::FieldList& f) {
  f("Score", Score)("LeaderBoardName", LeaderBoardName)("Avatar", Avatar)("Kill", Kill)("TimePlay", TimePlay);
  f("Season", Season);
}

bool InfoSurvivalRanking::CanDownloadAvatar() const {
  return !Avatar.empty() && Avatar.find_first_of("| \"<>\\^`{}") == std::string::npos;
}

UserRankingSurvival UserRankingSurvival::OfPlayer(int rank, int score) {
  return {rank, score, UserInfo::GetUserId(),
          InfoSurvivalRanking{Player::Instance->GetPlayerName(), Helper::ConvertAvatarToServer()}};
}

std::string RankingClient::FailureText() const {
  return ErrorMessage.empty() ? std::string(engine::Translate("lb_check_network")) : ErrorMessage;
}

engine::Reply<> RankingClient::FirstFailure(engine::Reply<bool> loaded) {
  return [loaded, hasFailed = std::make_shared<bool>()] {
    if (!std::exchange(*hasFailed, true)) loaded(false);
  };
}

OnError RankingClient::NoteError(engine::Reply<> failed) {
  return [this, failed](const PembrinError& error) {
    ErrorMessage = error.ErrorMessage;
    ErrorStatus = error.Error;
    failed();
  };
}

void RankingClient::Send(Exchange exchange, engine::Reply<> failed) {
  constexpr float TIME_OUT = 5;
  ErrorMessage.clear();
  PembrinIO::SendMessageT(std::move(exchange), TIME_OUT, [fail = NoteError(failed)] {
    fail({PembrinErrorCode::Unknown, "Request Timeout"});
  });
}

}  // namespace ZD
