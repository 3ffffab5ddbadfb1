/*
 * Keeps one cover, its timer and GameManager's flag in step, so that a cover nobody hides goes by
 * itself.
 */
#include "game/online/waiting_canvas_network.h"

#include "game/core/game_manager.h"

namespace ZD {

static const engine::Registered<WaitingCanvasNetwork> registered;

void WaitingCanvasNetwork::Show(float timeout, engine::Reply<> timeoutAction) {
  WaitingCanvasNetwork* cover = GameManager::Instance ? Instance() : nullptr;
  if (!cover) return;
  GameManager::Instance->IsWaitingNetWork = true;
  cover->object.SetActive(true);
  cover->timeOutDisposable.Stop();
  auto timeOut = [timeoutAction] {
    // Hidden before the action runs, so that an action that shows the cover again keeps it.
    Hide();
    timeoutAction();
  };
  cover->timeOutDisposable = engine::After(engine::RealSeconds(timeout), {cover, timeOut});
}

bool WaitingCanvasNetwork::IsShow() { return GameManager::Instance && GameManager::Instance->IsWaitingNetWork; }

void WaitingCanvasNetwork::Hide() {
  if (IsShow()) Instance()->object.SetActive(false);
}

// Hide only switches the object off; the timer and the flag are cleared here.
void WaitingCanvasNetwork::OnDisabled() {
  timeOutDisposable.Stop();
  if (GameManager::Instance) GameManager::Instance->IsWaitingNetWork = false;
}

}  // namespace ZD
