// The base of what has a button for a leaderboard. It asks the server behind a cover, and tells of a failure.
#pragma once

#include <functional>

#include "engine/core/answer.h"
#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace ZD {

class RankingClient;

class RankingAsker : public engine::Component {
 public:
  void OnDisabled() override;

 protected:
  using Reply = engine::Reply<>;
  struct RankingRequest {
    const RankingClient* client;  // knows why it failed
    std::function<void(Reply done, Reply fail)> ask;
    std::function<void()> open, retry;
  };
  void RequestRanking(const RankingRequest& request);

 private:
  engine::Routine TellFailure(RankingRequest request);
  void Cover(bool on);

  engine::RoutineHandle failure;
  bool isCovering = false;
};

}  // namespace ZD
