// Opens the windows that all battles share: a mode's own stand in its folder. With nothing else to close, the back key
// pauses.
#pragma once

#include "game/core/sole.h"
#include "game/ui/ui_manager.h"

namespace ZD {

class PopupResumeBattle;
class UiEnemySubEffectController;

class UIGameplayManager : public UIManager {
 public:
  static inline Sole<UIGameplayManager> Instance;  // none outside of battles

  void ShowUIPauseGame();  // only while the battle runs
  void ShowPopupResumeBattle();
  void ShowPopupRevival();  // not once the battle has ended
  void ShowPopupRevivalNoAds();
  static void StopTime(UIBase* window);  // the battle stands still once it is open; none is passed over

  static bool IsMatch();  // with other players: it has no pause menu
  void BackToHome();      // from the end of a battle, to the battle's page

  const engine::Ref<UiEnemySubEffectController>& GetUIDebuff() const { return uiDebuff; }

  void Back() override;
  void ShowExitPopup() override { ShowUIPauseGame(); }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnStarted() override;
  void OnPause(bool paused) override;
  void OnFocus(bool focused) override { isLeft = !focused; }
  void OnFrame() override;

 private:
  void PrepareEnd();  // so that the last blow doesn't wait for the battle's last window to be read
  void BackInMatch();
  void AskBeforeClosing(bool& stays);
  void DeclineRevival();  // of a fallen vehicle, whose battle then keeps what it brought

  bool isLeft = false;                               // for another window, and no menu holds the battle yet
  engine::Ref<PopupResumeBattle> popupResumeBattle;  // stands in the scene
  engine::Ref<UiEnemySubEffectController> uiDebuff;
};

}  // namespace ZD
