/*
 * Ends a battle against a boss and runs the window that follows. EndBossBattle fixes the outcome,
 * opens the window and holds the back key until its animation is far enough. In boss mode Show
 * takes the result once, and all later steps use that copy: a win is sent after the banner if it
 * has to be, then its missions and earnings are shown. The event's window has nothing to send.
 * Each way out sets the stage or page that home reads before it leaves.
 */
#include "game/modes/boss/boss_end_popups.h"

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/time_texts.h"
#include "game/modes/boss/boss_missions.h"
#include "game/modes/boss/event_boss_fight.h"
#include "game/modes/boss/map_mode_boss.h"
#include "game/online/context.h"
#include "game/profile/player.h"
#include "game/ui/home_pages.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

static ModeBossController& Mode() { return ModeBossController::Current(); }

static void Sample() {
  // Show falls back on this stage when there is no map to ask.
  Mode().PlayCurrentLevel = 1;
  Open<UIPopupEndModeBoss>(false);
}
static const RegisteredWindow<UIPopupEndModeBoss> registered{"BossMode/End", {.sample = Sample, .inBattle = true}};
static const RegisteredWindow<UIEndbattleModeEventBoss> registeredEvent{
    "BossMode/EventEnd", {.sample = [] { Open<UIEndbattleModeEventBoss>(true); }, .inBattle = true}};

template <class Popup>
static void EndBossBattle(bool isWin) {
  UIGameplayManager& manager = *UIGameplayManager::Instance;
  // This stands before SetState, so a vehicle that is wrecked after the win can't turn Win into
  // GameOver.
  if (manager.object.world.Find<Popup>()) return;
  GameplayManager::Instance->SetState(isWin ? GameState::Win : GameState::GameOver);
  Popup* popup = Open<Popup>(isWin);
  // Without a window nothing would ever give the back key back, so it isn't taken.
  if (!popup) return;
  manager.allowBackKey = false;
  // A win that wasn't taken is sent again after its banner: who left sooner would lose it.
  (isWin ? popup->OnBannerPlayed : popup->OnFinishAnimationShow).Add(&manager, [&manager] {
    manager.allowBackKey = true;
  });
}

void EndModeBoss(bool isWin) { EndBossBattle<UIPopupEndModeBoss>(isWin); }
void EndModeEventBoss(bool isWin) { EndBossBattle<UIEndbattleModeEventBoss>(isWin); }

// --- Boss mode

void UIPopupEndModeBoss::Fields(engine::FieldList& f) {
  ScoreEndPopup::Fields(f);
  f("missions", missions)("lbStage", lbStage)("lbTime", lbTime);
}

void UIPopupEndModeBoss::Show(bool won) {
  // Without a map only the stage is filled in, which is enough to draw the window.
  result = MapModeBoss::Instance ? MapModeBoss::Instance->Result() : BossWin{Mode().PlayCurrentLevel};
  engine::SetTimeScale(0);
  Present(won);
  lbStage->SetText(engine::Translate("title_boss", result.level));
  lbTime->SetText(Helper::FulllTime_HMS(engine::TimeSpan::FromSeconds(result.miliseconds / 1000.0)));
  missions->Show(result.level);
  Player::Instance->SaveData();
}

void UIPopupEndModeBoss::AnimationState_Complete() {
  if (!isWin) return;
  // A win that needn't be sent, such as one slower than the best time, counts as taken, so its
  // missions are still drawn.
  Mode().CanSendRequestTopScore(result.level, result.miliseconds) ? RequestSendScore() : OnScoreTaken();
}

void UIPopupEndModeBoss::SendScore(Reply done, Reply fail) { Mode().SendWin(result, done, fail); }

std::string UIPopupEndModeBoss::FailureText() const { return Mode().FailureText(); }

void UIPopupEndModeBoss::OnScoreTaken() {
  // Drawn again, since the win may have been counted only after Show.
  missions->Show(result.level);
  ShowFxSroll(Mode().Earned);
}

void UIPopupEndModeBoss::NextLevel() {
  // After the last stage, the next one is the last again.
  Mode().PlayCurrentLevel = std::min(result.level + 1, ModeBossController::MAX_LEVEL_BOSS);
  ReplayLevel();
}

void UIPopupEndModeBoss::ReplayLevel() { Leave(EUIReturnHome::Boss_Mode); }
void UIPopupEndModeBoss::OpenMap() { LeaveStages(EUIReturnHome::PopupProgreesMapModeBoss); }
void UIPopupEndModeBoss::OpenHome() { LeaveStages(EUIReturnHome::None); }

void UIPopupEndModeBoss::LeaveStages(EUIReturnHome page) {
  // No stage has this number, as they begin at 1. ReplayLevel keeps the stage instead, so home can
  // open it again.
  Mode().PlayCurrentLevel = -1;
  GameManager::Instance->CurrentPageMainUI = HomePage::BATTLE;
  Leave(page);
}

// --- The event's boss

void UIEndbattleModeEventBoss::Fields(engine::FieldList& f) {
  EndPopup::Fields(f);
  f("reward", reward);
}

void UIEndbattleModeEventBoss::Show(bool won) {
  const EventGeneralityPackage& earned = EventBossFight::Current().packTmp;
  // Without earnings the item goes altogether, rather than show a count of 0.
  earned.quantity > 0 ? reward->Init(earned) : reward->object.Destroy();
  engine::SetTimeScale(0);
  Present(won);
  Player::Instance->SaveData();
}

void UIEndbattleModeEventBoss::ReplayLevel() {
  // Without a network the window stays open, and the player can try again or go home.
  if (!Context::CheckNetwork()) return ToastManager::ShowKey("lb_check_network");
  SoundManager::PlayMusicHome();
  Leave(EUIReturnHome::EventBossSelect);
}

void UIEndbattleModeEventBoss::OpenHome() {
  GameManager::Instance->CurrentPageMainUI = HomePage::BATTLE;
  EndPopup::OpenHome();
}

}  // namespace ZD
