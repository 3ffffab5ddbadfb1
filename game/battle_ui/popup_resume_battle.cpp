#include "game/battle_ui/popup_resume_battle.h"

#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "game/battle_ui/ui_gameplay_manager.h"

namespace ZD {

static const engine::Registered<PopupResumeBattle> registered;

void PopupResumeBattle::Fields(engine::FieldList& f) { f("label", label)("lstImage", lstImage); }

void PopupResumeBattle::Show() {
  object.SetActive(true);
  StopRoutines();
  Run(CountDown());
}

engine::Routine PopupResumeBattle::CountDown() {
  UIGameplayManager::Instance->allowBackKey = false;
  engine::SetTimeScale(0);
  for (int left = 3; left > 0; --left) {
    label->picture = lstImage.at(left - 1);
    label->transform.SetScale(1.6f);
    ScaleTo(label->transform, 1, 0.3f).InRealTime();
    co_await engine::RealSeconds(1);
  }
  Hide();
}

void PopupResumeBattle::Hide() {
  engine::SetTimeScale(1);
  object.SetActive(false);
}

// Also when the pause menu comes in between.
void PopupResumeBattle::OnDisabled() {
  if (UIGameplayManager::Instance) UIGameplayManager::Instance->allowBackKey = true;
}

}  // namespace ZD
