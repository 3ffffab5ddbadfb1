// Opens the windows of a battle. With nothing else to close, the back key pauses.
#pragma once

#include "game/data/rewards/base_package.h"
#include "game/ui/ui_manager.h"

namespace ZD {

class PopupResumeBattle;
class PopupRevival;
class UIPauseGame;
class UIPopupEndBattleCampaign;

class UIGameplayManager : public UIManager {
 public:
  static inline engine::Ref<UIGameplayManager> Instance;  // none outside of battles

  void ShowUIPauseGame();  // only while the battle runs
  void ShowPopupResumeBattle();
  void ShowPopupRevival();
  // Rewards as UIPopupEndBattleCampaign wants them. One that is open stays.
  void ShowPopupEndBattle_Campaign(bool isWin, const PackageList& receiveMissionRewards = {});

  void ShowExitPopup() override { ShowUIPauseGame(); }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnPause(bool paused) override;

 private:
  engine::Ref<UIPauseGame> pauseGame;
  engine::Ref<PopupRevival> popupRevival;
  engine::Ref<UIPopupEndBattleCampaign> uIPopupEndBattleCampaign;
  engine::Ref<PopupResumeBattle> popupResumeBattle;  // stands in the scene
};

}  // namespace ZD
