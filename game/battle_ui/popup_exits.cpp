#include "game/battle_ui/popup_exits.h"

#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/battle_ui/ui_pause_game.h"
#include "game/core/game_manager.h"
#include "game/online/pembrin_io.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<PopupExits> registered{"UI/PopupExits"};

void PopupExits::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelTitle", labelTitle)("labelDesc", labelDesc);
  f("ActionOK", &PopupExits::ActionOK)("ActionCancel", &PopupExits::ActionCancel);
}

void PopupExits::Show() { UIManager::IsAtHome() ? ShowExitGame() : ShowExitGameplay(); }

void PopupExits::Ask(const char* titleKey, const char* messageKey, std::function<void()> actionOK) {
  labelTitle->SetKey(titleKey);
  labelDesc->SetKey(messageKey);
  ActionEventOK = std::move(actionOK);
  UIBase::Show();
}

void PopupExits::ActionOK() {
  if (ActionEventOK) ActionEventOK();
}

void PopupExits::ShowExitGame() {
  Ask("title_notice_exit_game", "title_desc_end_game", [this] { PembrinIO::ExitGame([this] { Hide(); }); });
}

void PopupExits::ShowExitGameplay() {
  GameplayMode* mode = GameplayMode::Current();
  const auto question = mode ? mode->AskToExit() : GameplayMode::ExitQuestion();
  if (!question.message) return object.Destroy();
  mode->IsMatch() ? HoldMatch(*this) : PauseBattle();
  Ask(question.title, question.message, [this, mode = engine::Ref(mode)] {
    mode->GiveUp();
    if (GameplayManager::Instance->IsEndGame()) HideForGood();  // else the game closes, or goes home
  });
}

// However the question goes away unanswered, by its button or by the back key, the battle goes on.
void PopupExits::PauseBattle() {
  OnFinishAnimationShow.Add(this, Action([] {
                              if (GameManager::Instance->IsFading()) GameManager::Instance->ActiveRaycastFading(false);
                              engine::SetTimeScale(0);
                            }));
  OnStartAnimationClose.Add(this, &PopupExits::ResumeBattle);
}

void PopupExits::ResumeBattle() {
  if (GameManager::Instance->IsFading()) GameManager::Instance->ActiveRaycastFading(true);
  if (!FindOpen<UIPauseGame>()) UIGameplayManager::Instance->ShowPopupResumeBattle();
}

void PopupExits::HideForGood() {
  OnStartAnimationClose.Remove(this, &PopupExits::ResumeBattle);
  Hide();
}

// No countdown follows: others play on.
void PopupExits::HoldMatch(UIBase& window) {
  window.OnFinishAnimationShow.Add(&window, Action([&window] {
    if (engine::TimeScale() == 0) return;
    engine::SetTimeScale(0);
    window.OnStartAnimationClose.Add(&window, Action([] { engine::SetTimeScale(1); }));
  }));
}

}  // namespace ZD
