#include "game/home/tutorial/level/revival_tutorial.h"

#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<RevivalTutorial> registered{"Tutorial/Revival", {.inBattle = true}};

void ShowPopupRevivalTutorial() { Open<RevivalTutorial>(); }

void RevivalTutorial::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelTimer", labelTimer)("counter", counter)("Revival_Full_Percent", &RevivalTutorial::Revival_Full_Percent);
}

void RevivalTutorial::Show() {
  labelTimer->SetText(engine::NumberText(counter));
  OnFinishAnimationShow.Add(this, &RevivalTutorial::StartCountdown);
  UIBase::Show();
}

void RevivalTutorial::StartCountdown() {
  engine::SetTimeScale(0);
  counting = Run(Countdown());
}

engine::Routine RevivalTutorial::Countdown() {
  while (counter > 0) {
    labelTimer->SetText(engine::NumberText(--counter));
    co_await engine::RealSeconds(1);
  }
  Revival_Full_Percent();
}

void RevivalTutorial::Revival_Full_Percent() {
  if (CurrentState() == States::Closing) return;
  GameplayManager& director = *GameplayManager::Instance;
  engine::SetTimeScale(1);
  if (++director.CountRevivalByCash >= GameConfigManager::MaxRevivalByCash()) director.isRevivalByDefault = true;
  Revive();
}

// Who comes back finds the vehicle whole, behind the pause menu.
void RevivalTutorial::OnPause(bool paused) {
  if (!paused || CurrentState() == States::Closing) return;
  GameplayManager::Instance->isRevivalByDefault = true;
  Revive();
  UIGameplayManager::Instance->ShowUIPauseGame();
}

void RevivalTutorial::Revive() {
  counting.Stop();
  GameplayManager::Instance->RevivalTank(1);
  UIBase::Hide();
}

}  // namespace ZD
