#include "game/battle_ui/ui_gameplay_manager.h"

#include "engine/core/application.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle_ui/end_popup.h"
#include "game/battle_ui/popup_exits.h"
#include "game/battle_ui/popup_resume_battle.h"
#include "game/battle_ui/popup_revival.h"
#include "game/battle_ui/ui_enemy_sub_effect_controller.h"
#include "game/battle_ui/ui_pause_game.h"
#include "game/core/game_manager.h"
#include "game/ui/dialog/conversation_overlay.h"
#include "game/ui/home_pages.h"
#include "game/ui/window.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<UIGameplayManager> registered;

void UIGameplayManager::Fields(engine::FieldList& f) {
  UIManager::Fields(f);
  f("popupResumeBattle", popupResumeBattle)("uiDebuff", uiDebuff);
}

void UIGameplayManager::OnCreated() {
  UIManager::OnCreated();
  Instance = this;
  object.world.Part<engine::Closing>().Add(this, &UIGameplayManager::AskBeforeClosing);
}

void UIGameplayManager::OnStarted() {
  UIManager::OnStarted();
  isLeft = object.world.Part<engine::Attention>().isElsewhere;
  if (GameplayManager::Instance)
    GameplayManager::Instance->EventCompleteInitMap.Add(this, &UIGameplayManager::PrepareEnd);
}

void UIGameplayManager::PrepareEnd() {
  const GameplayMode* mode = GameplayMode::Current();
  const WindowType* window = mode ? WindowType::Find(mode->EndWindow()) : nullptr;
  if (window) object.world.LoadTemplate(window->path);
}

void UIGameplayManager::StopTime(UIBase* window) {
  if (window) window->OnFinishAnimationShow.Add(window, std::function<void()>([] { engine::SetTimeScale(0); }));
}

void UIGameplayManager::ShowUIPauseGame() {
  if (!GameplayManager::IsRunning() || object.world.Find<UIPauseGame>()) return;
  popupResumeBattle->object.SetActive(false);
  allowBackKey = true;  // a countdown that ends here had taken it
  StopTime(Open<UIPauseGame>());
}

void UIGameplayManager::ShowPopupResumeBattle() { popupResumeBattle->Show(); }

void UIGameplayManager::ShowPopupRevival() {
  if (!object.world.Find<EndPopup>()) Open<PopupRevival>();
}

void UIGameplayManager::ShowPopupRevivalNoAds() {
  ShowPopupRevival();
  if (auto* offer = FindOpen<PopupRevival>()) offer->ActiveButtonAds(false);
}

void UIGameplayManager::BackToHome() {
  GameManager::Instance->CurrentPageMainUI = HomePage::BATTLE;
  GameManager::Instance->UpdatePageGameReturn(EUIReturnHome::None);
  engine::SetTimeScale(1);
  GameplayManager::Instance->BackScene();
}

bool UIGameplayManager::IsMatch() {
  const GameplayMode* mode = GameplayMode::Current();
  return mode && mode->IsMatch();
}

void UIGameplayManager::Back() {
  const GameManager& game = *GameManager::Instance;
  if (!allowBackKey || game.IsSendingRequest) return;
  if (IsMatch()) return BackInMatch();
  if (object.world.Find<EndPopup>() && OpenPopups().size() == 1) return BackToHome();
  UIManager::Back();
}

// A match with other players has no pause menu: the key asks whether to leave it.
void UIGameplayManager::BackInMatch() {
  GameManager& game = *GameManager::Instance;
  if (GameplayMode::Current()->IsSearching()) return UIManager::Back();
  if (object.world.Find<EndPopup>()) return BackToHome();
  if (!popupExits) return;
  if (IsMode(EModeGamePlay::WORLD_BOSS) && game.HideDialog()) return;
  if (FindOpen<PopupExits>()) return UIManager::Back();
  UIManager::ShowExitPopup();
}

// Whoever leaves the game in a battle finds it paused, unless others play on or a window holds it already.
void UIGameplayManager::OnPause(bool paused) {
  if (!paused || IsMatch() || GameManager::Instance->IsFading()) return;
  const bool isHeld = engine::TimeScale() == 0 && !popupResumeBattle->object.IsActive();
  if (!isHeld && !object.world.Find<ConversationOverlay>() && !FindOpen<PopupExits>()) ShowUIPauseGame();
}

void UIGameplayManager::OnFrame() {
  UIManager::OnFrame();
  if (!isLeft) return;
  OnPause(true);  // not yet while the battle loads, or its vehicle lands
  isLeft = !FindOpen<UIPauseGame>();
}

// Who closes the window in a battle would lose what it brought: first comes the menu or the question that can save it.
// The next press counts once that is open, so that a double click isn't an answer.
void UIGameplayManager::AskBeforeClosing(bool& stays) {
  const auto asks = []() -> const UIBase* {
    if (const UIBase* menu = FindOpen<UIPauseGame>()) return menu;
    return FindOpen<PopupExits>();
  };
  if (const UIBase* asked = asks()) {
    stays = asked->CurrentState() == UIBase::States::Opening;
    return;
  }
  if (!GameManager::Instance->IsFading()) IsMatch() ? Back() : OnPause(true);
  stays = asks();
  if (!stays) DeclineRevival();
}

void UIGameplayManager::DeclineRevival() {
  const GameplayManager* director = GameplayManager::Instance.Get();
  if (!director || director->IsEndGame() || IsMatch()) return;
  if (const auto tank = director->CurrenTank(); tank && !tank->IsAlive()) GameplayMode::Current()->EndWithoutRevival();
}

}  // namespace ZD
