// The end of a battle whose result goes to the server. While it is sent the screen is covered; when that fails, a
// notice offers to try again. However many answers come, the result is taken once.
#pragma once

#include "engine/core/answer.h"
#include "game/battle_ui/end_popup.h"

namespace ZD {

class ScoreEndPopup : public EndPopup {
 public:
  void OnDisabled() override;

 protected:
  using Reply = engine::Reply<>;

  void RequestSendScore();
  bool IsRequestDone() const { return isRequestDone; }  // taken, or given up

  virtual void SendScore(Reply done, Reply fail) = 0;  // each try
  virtual std::string FailureText() const = 0;
  virtual void OnScoreTaken() = 0;
  virtual void OnScoreGivenUp() {}  // a late answer may still follow

 private:
  void RequestDone();
  void RequestFalse();
  void GiveUp();
  engine::Routine CheckRequest(float seconds);
  engine::Routine ActionRequestFalse(float seconds);

  engine::RoutineHandle watchdog, failure;
  bool isRequestDone = true, isTaken = false;
};

}  // namespace ZD
