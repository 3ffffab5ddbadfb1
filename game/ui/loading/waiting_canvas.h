// Covers the screen while the game waits for an answer from a server.
#pragma once

#include "engine/time/timer.h"
#include "game/core/singleton.h"

namespace ZD {

class WaitingCanvas : public SingletonUI<WaitingCanvas> {
 public:
  static constexpr const char* PATH = "WaitingCanvas";

  // When no answer has hidden it by then (in real time), it goes and the action runs.
  void Show(float timeout, engine::Callback<> timeoutAction = {});
  void Hide();

  void OnDisabled() override;

 private:
  engine::Timer timeOut;
  engine::Callback<> action;
};

}  // namespace ZD
