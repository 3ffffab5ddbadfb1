/*
 * Keeps one timer and one action per wait. Hide only deactivates the object; stopping the timer
 * and clearing IsWaiting is left to OnDisabled.
 */
#include "game/ui/loading/waiting_canvas.h"

#include "game/core/game_manager.h"

namespace ZD {

static const engine::Registered<WaitingCanvas> registered;

void WaitingCanvas::Show(float timeout, engine::Callback<> timeoutAction) {
  timeOut.Stop();
  action = std::move(timeoutAction);
  GameManager::Instance->IsWaiting = true;
  object.SetActive(true);
  const auto giveUp = [this] {
    // The action is moved out and run after Hide, so a new Show inside it is not hidden again.
    engine::Callback<> late = std::move(action);
    Hide();
    late();
  };
  timeOut = engine::After(engine::RealSeconds(timeout), {this, giveUp});
}

void WaitingCanvas::Hide() { object.SetActive(false); }

void WaitingCanvas::OnDisabled() {
  timeOut.Stop();
  if (GameManager::Instance) GameManager::Instance->IsWaiting = false;
}

}  // namespace ZD
