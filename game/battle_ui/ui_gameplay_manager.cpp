#include "game/battle_ui/ui_gameplay_manager.h"

#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/popup_resume_battle.h"
#include "game/battle_ui/popup_revival.h"
#include "game/battle_ui/ui_pause_game.h"
#include "game/battle_ui/ui_popup_end_battle_campaign.h"
#include "game/profile/user_info.h"

namespace ZD {

static const engine::Registered<UIGameplayManager> registered;

void UIGameplayManager::Fields(engine::FieldList& f) {
  UIManager::Fields(f);
  f("pauseGame", pauseGame)("popupRevival", popupRevival)("uIPopupEndBattleCampaign", uIPopupEndBattleCampaign);
  f("popupResumeBattle", popupResumeBattle);
}

void UIGameplayManager::OnCreated() {
  UIManager::OnCreated();
  Instance = this;
}

// The battle stands still once the window is open.
static void StopTime(UIBase& window) {
  window.OnFinishAnimationShow.Add(&window, std::function<void()>([] { engine::SetTimeScale(0); }));
}

void UIGameplayManager::ShowUIPauseGame() {
  if (!GameplayManager::IsRunning() || object.world.Find<UIPauseGame>()) return;
  popupResumeBattle->object.SetActive(false);
  allowBackKey = true;  // a countdown that ends here had taken it
  UIBase* menu = GetUI(pauseGame.Get());
  StopTime(*menu);
  menu->Show();
}

void UIGameplayManager::ShowPopupResumeBattle() { popupResumeBattle->Show(); }

void UIGameplayManager::ShowPopupRevival() {
  UIBase* offer = GetUI(popupRevival.Get());
  StopTime(*offer);
  offer->Show();
}

void UIGameplayManager::ShowPopupEndBattle_Campaign(bool isWin, const PackageList& receiveMissionRewards) {
  if (object.world.Find<UIPopupEndBattleCampaign>()) return;
  auto& popup = static_cast<UIPopupEndBattleCampaign&>(*GetUI(uIPopupEndBattleCampaign.Get()));
  allowBackKey = false;
  StopTime(popup);
  UserInfo::SetCountLoseConstant(isWin ? 0 : UserInfo::GetCountLoseConstant() + 1);
  popup.Show(isWin, receiveMissionRewards);
}

// Whoever leaves the game in a battle finds it paused.
void UIGameplayManager::OnPause(bool paused) {
  if (paused) ShowUIPauseGame();
}

}  // namespace ZD
