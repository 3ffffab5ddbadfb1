#include "game/battle_ui/ui_pause_game.h"

#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/ui/window.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const RegisteredWindow<UIPauseGame> registered{"Battle/Pause", {.inBattle = true}};

void UIPauseGame::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("BackScene", &UIPauseGame::BackScene);
}

void UIPauseGame::Show() {
  OnStartAnimationClose.Add(UIGameplayManager::Instance.Get(), &UIGameplayManager::ShowPopupResumeBattle);
  UIBase::Show();
}

void UIPauseGame::BackScene() {
  OnStartAnimationClose.Clear();
  GameplayManager& director = *GameplayManager::Instance;
  director.SetState(GameState::GameOver);
  if (auto tank = director.CurrenTank(); tank && tank->IsAlive()) {
    tank->SetImmortaling(true);
    tank->SetCanShoot(false);
  }
  Hide();
  UIGameplayManager::Instance->ShowPopupEndBattle_Campaign(false);
}

}  // namespace ZD
