#include "game/ui/loading/waiting_canvas.h"

#include "game/core/game_manager.h"

namespace ZD {

static const engine::Registered<WaitingCanvas> registered;

void WaitingCanvas::Show(float timeout, engine::Callback<> timeoutAction) {
  timeOut.Stop();
  action = std::move(timeoutAction);
  GameManager::Instance->IsWaiting = true;
  object.SetActive(true);
  timeOut = engine::After(engine::RealSeconds(timeout), {this, [this] {
                                                           engine::Callback<> late = std::move(action);
                                                           Hide();
                                                           late();
                                                         }});
}

void WaitingCanvas::Hide() { object.SetActive(false); }

void WaitingCanvas::OnDisabled() {
  timeOut.Stop();
  if (GameManager::Instance) GameManager::Instance->IsWaiting = false;
}

}  // namespace ZD
