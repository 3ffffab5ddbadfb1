/*
 * Sends a battle's score and turns whatever comes back, be it success, failure or 20 seconds of
 * silence, into one outcome. RequestFalse restarts the failure routine, which uncovers the screen
 * and shows the notice, whose answers lead to a new try or to GiveUp. A retry passes through
 * RequestSendScore again, so the flags and both routines are reset there.
 */
#include "game/modes/ranking/score_end_popup.h"

#include <utility>

#include "game/core/game_manager.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_notify.h"
#include "game/ui/window.h"

namespace ZD {

static void Cover(bool on) { GameManager::Instance->ActivePanelLoadingNetwork(on); }

void ScoreEndPopup::RequestSendScore() {
  if (isTaken) return;
  isRequestDone = false;
  Cover(true);
  // This routine gives up once the notice is gone, so left running it would end the new try.
  failure.Stop();
  watchdog.Stop();
  watchdog = Run(CheckRequest(20));
  SendScore({this, [this] { RequestDone(); }}, {this, [this] { RequestFalse(); }});
}

void ScoreEndPopup::RequestDone() {
  // Tests isTaken, not isRequestDone, so an answer that comes after GiveUp is still taken, but a
  // second one isn't.
  if (std::exchange(isTaken, true)) return;
  isRequestDone = true;
  failure.Stop();
  CloseUINotify();
  Cover(false);
  OnScoreTaken();
}

void ScoreEndPopup::RequestFalse() {
  if (isRequestDone) return;
  failure.Stop();
  failure = Run(ActionRequestFalse(0.5f));
}

engine::Routine ScoreEndPopup::CheckRequest(float seconds) {
  co_await engine::RealSeconds(seconds);
  RequestFalse();
}

engine::Routine ScoreEndPopup::ActionRequestFalse(float seconds) {
  co_await engine::RealSeconds(seconds);
  Cover(false);
  ShowPopupRequestFalse(FailureText(), Reply(this, [this] { RequestSendScore(); }), Reply(this, [this] { GiveUp(); }));
  co_await engine::Until([] { return !FindOpen<UINotify>(); });
  GiveUp();  // the back key has closed it
}

void ScoreEndPopup::GiveUp() {
  if (std::exchange(isRequestDone, true)) return;
  failure.Stop();
  Cover(false);
  OnScoreGivenUp();
}

void ScoreEndPopup::OnDisabled() {
  // isRequestDone starts true, so a popup that has sent nothing leaves the cover alone.
  if (!isRequestDone && GameManager::Instance) Cover(false);
  EndPopup::OnDisabled();
}

}  // namespace ZD
