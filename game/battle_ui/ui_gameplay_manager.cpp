#include "game/battle_ui/ui_gameplay_manager.h"

#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/popup_exits.h"
#include "game/battle_ui/popup_resume_battle.h"
#include "game/battle_ui/popup_revival.h"
#include "game/battle_ui/ui_enemy_sub_effect_controller.h"
#include "game/battle_ui/ui_pause_game.h"
#include "game/core/game_manager.h"
#include "game/home/tutorial/level/revival_tutorial.h"
#include "game/home/tutorial/story/conversation_overlay.h"
#include "game/modes/boss/boss_end_popups.h"
#include "game/modes/campaign/ui_popup_end_battle_campaign.h"
#include "game/modes/escort/ui_popup_escort_end.h"
#include "game/modes/survival/gameplay_mode_survival.h"
#include "game/modes/survival/popup_end_battle_survival.h"
#include "game/profile/user_info.h"
#include "game/pvp/match/ui_matching_pvp.h"
#include "game/pvp/world_boss/ui/ui_end_battle_world_boss.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {

static const engine::Registered<UIGameplayManager> registered;

void UIGameplayManager::Fields(engine::FieldList& f) {
  UIManager::Fields(f);
  f("popupResumeBattle", popupResumeBattle)("uiDebuff", uiDebuff);
}

void UIGameplayManager::OnCreated() {
  UIManager::OnCreated();
  Instance = this;
}

void UIGameplayManager::OnStarted() {
  UIManager::OnStarted();
  if (GameplayManager::Instance)
    GameplayManager::Instance->EventCompleteInitMap.Add(this, &UIGameplayManager::PrepareEnd);
}

static std::string_view EndWindow(EModeGamePlay mode) {
  switch (mode) {
    case EModeGamePlay::CAMPAIGN:
      return engine::ClassName<UIPopupEndBattleCampaign>();
    case EModeGamePlay::SURVIVAL:
      return engine::ClassName<PopupEndBattleSurvival>();
    case EModeGamePlay::MODE_BOSS:
      return engine::ClassName<UIPopupEndModeBoss>();
    case EModeGamePlay::EVENT_BOSS:
      return engine::ClassName<UIEndbattleModeEventBoss>();
    case EModeGamePlay::WORLD_BOSS:
      return engine::ClassName<UIEndBattleWorldBoss>();
    case EModeGamePlay::ESCORT:
      return engine::ClassName<UIPopupEscortEnd>();
    default:
      return {};
  }
}

void UIGameplayManager::PrepareEnd() {
  const WindowType* window = WindowType::Find(EndWindow(GameManager::Instance->CurrentModeGameplay));
  if (window) object.world.LoadTemplate(window->path);
}

// The battle stands still once the window is open.
static void StopTime(UIBase* window) {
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

void UIGameplayManager::ShowPopupRevivalTutorial() {
  if (!object.world.Find<EndPopup>()) Open<RevivalTutorial>();
}

void UIGameplayManager::ShowPopupEndBattle_Campaign(bool isWin, const PackageList& receiveMissionRewards) {
  if (object.world.Find<UIPopupEndBattleCampaign>()) return;
  GameplayManager::Instance->SetState(isWin ? GameState::Win : GameState::GameOver);
  allowBackKey = false;
  UserInfo::SetCountLoseConstant(isWin ? 0 : UserInfo::GetCountLoseConstant() + 1);
  StopTime(Open<UIPopupEndBattleCampaign>(isWin, receiveMissionRewards));
  if (!isWin) Openers::OfferPackAfterDefeat();
}

void UIGameplayManager::ShowPopupendBattleSurvival() {
  if (object.world.Find<PopupEndBattleSurvival>()) return;
  GameplayManager::Instance->SetState(GameState::GameOver);
  const auto data = SurvivalMode::Instance ? SurvivalMode::Instance->Data() : SurvivalMode::ModeData();
  Open<PopupEndBattleSurvival>(
      SurvivalRun{GameplayMode_Survival::Instance->GetTotalPoint(), static_cast<int>(data.EnemiesKilled), data.Time});
}

template <class Popup>
static void EndBossBattle(UIGameplayManager& manager, bool isWin) {
  if (manager.object.world.Find<Popup>()) return;
  GameplayManager::Instance->SetState(isWin ? GameState::Win : GameState::GameOver);
  Popup* popup = Open<Popup>(isWin);
  if (!popup) return;
  manager.allowBackKey = false;
  // A win is sent only after its banner: who left sooner would lose it.
  (isWin ? popup->OnBannerPlayed : popup->OnFinishAnimationShow).Add(&manager, [&manager] {
    manager.allowBackKey = true;
  });
}

void UIGameplayManager::EndModeBoss(bool isWin) { EndBossBattle<UIPopupEndModeBoss>(*this, isWin); }
void UIGameplayManager::EndModeEventBoss(bool isWin) { EndBossBattle<UIEndbattleModeEventBoss>(*this, isWin); }

void UIGameplayManager::EndWorldBoss() {
  if (object.world.Find<UIEndBattleWorldBoss>()) return;
  auto* popup = Open<UIEndBattleWorldBoss>(WorldBossResult::OfBattle());
  if (!popup) return;
  allowBackKey = false;
  popup->OnFinishAnimationShow.Add(this, [this] { allowBackKey = true; });
}

void UIGameplayManager::ShowPopupEscort(bool isWin, float payloadHp, bool isGiveUp) {
  if (object.world.Find<UIPopupEscortEnd>()) return;
  if (auto* popup = ZD::GetUI<UIPopupEscortEnd>())
    isWin ? popup->SendRequestScore(payloadHp) : popup->Show(false, payloadHp, isGiveUp);
}

void UIGameplayManager::BackToHome() {
  GameManager::Instance->CurrentPageMainUI = HomePage::BATTLE;
  GameManager::Instance->UpdatePageGameReturn(EUIReturnHome::None);
  engine::SetTimeScale(1);
  GameplayManager::Instance->BackScene();
}

bool UIGameplayManager::IsMatch() {
  const EModeGamePlay mode = GameManager::Instance->CurrentModeGameplay;
  return mode == EModeGamePlay::PVP || mode == EModeGamePlay::WORLD_BOSS;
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
  if (object.world.Find<UIMatchingPVP>()) return UIManager::Back();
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

}  // namespace ZD
