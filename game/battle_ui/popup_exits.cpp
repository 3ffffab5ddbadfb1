#include "game/battle_ui/popup_exits.h"

#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/battle_ui/ui_pause_game.h"
#include "game/core/game_manager.h"
#include "game/online/pembrin_io.h"
#include "game/pvp/match/battle/pvp_mode.h"
#include "game/pvp/world_boss/battle/world_boss_ingame_controller.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<PopupExits> registered{"UI/PopupExits"};

void PopupExits::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelTitle", labelTitle)("labelDesc", labelDesc);
  f("ActionOK", &PopupExits::ActionOK)("ActionCancel", &PopupExits::ActionCancel);
}

void PopupExits::Show() {
  if (UIManager::IsAtHome()) return ShowExitGame();
  switch (GameManager::Instance->CurrentModeGameplay) {
    case EModeGamePlay::CAMPAIGN:
      return ShowExitGameplay_Campaign();
    case EModeGamePlay::SURVIVAL:
      return ShowExitGameplay_Survival();
    case EModeGamePlay::MODE_BOSS:
      return ShowExitGameplay_ModeBoss();
    case EModeGamePlay::TUTORIAL:
      return ShowExitGameplay_Tutorial();
    case EModeGamePlay::PVP:
      return ShowExitGameplay_ModePVP();
    case EModeGamePlay::WORLD_BOSS:
      return ShowExitGameplay_WorldBoss();
    default:
      return object.Destroy();
  }
}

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

void PopupExits::ShowExitGameplay_Campaign() {
  PauseBattle();
  Ask("title_notice_warning", "title_notice_exit_battle_campaign", [this] {
    HideForGood();
    UIGameplayManager::Instance->ShowPopupEndBattle_Campaign(false);
  });
}

void PopupExits::ShowExitGameplay_Survival() {
  PauseBattle();
  Ask("title_notice_warning", "title_notice_exit_battle_surrvival", [this] {
    HideForGood();
    UIGameplayManager::Instance->ShowPopupendBattleSurvival();
  });
}

void PopupExits::ShowExitGameplay_ModeBoss() {
  PauseBattle();
  Ask("title_notice_warning", "title_notice_exit_battle_modeboss", [this] {
    HideForGood();
    UIGameplayManager::Instance->EndModeBoss(false);
  });
}

void PopupExits::ShowExitGameplay_Tutorial() {
  PauseBattle();
  Ask("title_notice_exit_game", "lb_desc_exit_gameplay_mode_pvp", [] { PembrinIO::ExitGame(); });
}

void PopupExits::ShowExitGameplay_ModePVP() {
  HoldMatch(*this);
  Ask("title_notice_warning", "lb_des_quit_pvp", [] {
    PVPMode::GiveUp();
    GameManager::Instance->OpenHomeUI();
  });
}

void PopupExits::ShowExitGameplay_WorldBoss() {
  HoldMatch(*this);
  Ask("title_notice_warning", "lb_des_quit_pvp", [] {
    if (WorldBossIngameController::Instance) WorldBossIngameController::Instance->Quit();
    GameManager::Instance->OpenHomeUI();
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

// Others play on: there is no countdown.
void PopupExits::HoldMatch(UIBase& window) {
  window.OnFinishAnimationShow.Add(&window, Action([&window] {
    if (engine::TimeScale() == 0) return;
    engine::SetTimeScale(0);
    window.OnStartAnimationClose.Add(&window, Action([] { engine::SetTimeScale(1); }));
  }));
}

}  // namespace ZD
