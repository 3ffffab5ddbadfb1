// Goes from scene to scene behind the curtain, with an honest loading bar. A part of the GameManager.
#pragma once

#include <functional>

#include "engine/core/event.h"
#include "engine/core/ref.h"
#include "engine/time/routine.h"

namespace ZD {

class UIFadingScene;

// The window of the home screen that opens again after a battle.
enum class EUIReturnHome {
  None,
  PopupSelectMap,
  PopupProgressionMap,
  Boss_Mode,
  PopupProgreesMapModeBoss,
  PopupEscortSelect,
  PopupWBSelect,
  EventBossSelect,
  StrongerPiece  // of the garage, which the end of a battle has advised to wear
};

class SceneSwitch {
 public:
  void PlayBattle();  // of the mode in CurrentModeGameplay
  void OpenHomeUI();

  // What the battle's map tells while it gets ready: the bar waits for it.
  float CurrentProgress = 0;
  bool ScanGraphSuccess = false;
  bool SwithSceneSuccess = false;  // the battle's scene stands
  engine::Event<> OnChangeScene;

  // The curtain: true covers the screen, false uncovers it; then comes the call.
  void ShowFading(bool isFadeIn, std::function<void(UIFadingScene&)> done = nullptr);
  void HideFading();
  bool IsFading() const;
  void ActiveRaycastFading(bool active);  // whether it takes the touches
  void SetProgressLoading(float progress);

  void UpdatePageGameReturn(EUIReturnHome page) { pageGameReurn = page; }
  EUIReturnHome GetUIReturn() const { return pageGameReurn; }

 protected:
  ~SceneSwitch() = default;
  engine::Ref<UIFadingScene> uIFading;

 private:
  engine::Routine ChangeSceneBattle();
  engine::Routine ChangeSceneHome();
  engine::RoutineHandle changing;
  EUIReturnHome pageGameReurn = EUIReturnHome::None;
};

}  // namespace ZD
