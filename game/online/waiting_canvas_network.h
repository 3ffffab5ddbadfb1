// Covers the screen while the game logs in, waits for a request or loads the server's save. Unlike WaitingCanvas it is
// the client's own, so that neither takes the other's cover away.
#pragma once

#include "engine/core/answer.h"
#include "engine/time/timer.h"
#include "game/core/singleton.h"

namespace ZD {

class WaitingCanvasNetwork : public SingletonUI<WaitingCanvasNetwork> {
 public:
  static constexpr const char* PATH = "WaitingCanvasNetwork";

  // When nothing has hidden it by then (in real time), it goes and the action runs. A second call replaces both.
  static void Show(float timeout, engine::Reply<> timeoutAction = {});
  static void Hide();
  static bool IsShow();

  void OnDisabled() override;

 private:
  engine::Timer timeOutDisposable;
};

}  // namespace ZD
