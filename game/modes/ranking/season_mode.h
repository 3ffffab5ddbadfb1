// A side mode whose seasons run on the server. The game follows them by its own clock, and asks for the next one when
// one runs out here. What is sent meanwhile has to wait until that has begun, or else it would count for none.
#pragma once

#include <optional>
#include <utility>

#include "engine/time/timer.h"
#include "game/core/clock/timed_controller.h"
#include "game/modes/ranking/ranking_messages.h"

namespace ZD {

class SeasonMode : public SeasonController, public RankingClient {
 public:
  using Reply = engine::Reply<>;
  bool IsConnected() const { return isConnected; }  // the season is known, and its clock runs
  engine::TimeSpan TimeLeft() const { return IsKnown() ? season->EndTime - season->CurrentTime : engine::TimeSpan(); }

 protected:
  virtual int OwnSeason() const = 0;                                      // to which the player's records belong
  virtual void BeginSeason(const SeasonInfo& next, bool wasPlaying) = 0;  // leaves the own season

  // When the own season has run out here and not there, the next one is waited for, or else it goes on.
  template <MessageRequest R>
  void AskSeason(R request, Reply done, Reply fail, bool waitsForNext) {
    isConnected = false;
    request.LastSeason = OwnSeason();
    const auto answered = [=, this](const typename R::Answer& answer) {
      const bool isOwn = answer.Season == OwnSeason(), isOfThisSave = request.LastSeason == OwnSeason();
      if (!isOwn && !isOfThisSave) return AskSeason(request, done, fail, false);
      season = answer;
      season->Active = answer.IsOpen();
      if (!season->Active) return fail();
      isConnected = true;
      if (isOwn && isEndSeason && waitsForNext)  // this device was ahead of the server
        return void(engine::After((answer.EndTime - answer.CurrentTime).TotalSeconds(), [fail] { fail(); }));
      const bool wasPlaying = std::exchange(isEndSeason, false);
      if (!isOwn) BeginSeason(answer, wasPlaying);
      done();
    };
    Send(request, answered, fail);
  }
  bool CountDown(float seconds) {  // true when the season has just run out
    season->CurrentTime = season->CurrentTime + engine::TimeSpan::FromSeconds(seconds);
    if (isEndSeason || TimeLeft() >= engine::TimeSpan()) return false;
    isConnected = false;
    return isEndSeason = true;
  }
  bool IsKnown() const { return season && !isEndSeason; }
  bool IsOpen() const { return IsKnown() && season->Active; }

  std::optional<SeasonInfo> season;  // as last told; its CurrentTime goes on
  bool isEndSeason = false;          // it has run out here, and the next one isn't known yet
  bool isConnected = false;
};

}  // namespace ZD
