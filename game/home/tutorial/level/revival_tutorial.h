// A breakdown in the tutorial is mended for nothing: after a countdown, or as soon as the window is left.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}  // namespace engine

namespace ZD {

class RevivalTutorial : public UIBase {
 public:
  void Show() override;
  void Hide() override { Revival_Full_Percent(); }

  void Fields(engine::FieldList& f) override;
  void OnPause(bool paused) override;

 private:
  void StartCountdown();
  engine::Routine Countdown();
  void Revival_Full_Percent();
  void Revive();

  engine::Ref<engine::Label> labelTimer;
  int counter = 5;
  engine::RoutineHandle counting;
};

void ShowPopupRevivalTutorial();

}  // namespace ZD
