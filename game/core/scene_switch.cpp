/*
 * Moves the game between home and battle while a curtain hides the change. Both ways first cover
 * the screen; only then does the fade's call stop a change still under way and start a routine
 * that loads the scene and drives the bar. The battle's routine also waits for the map, which
 * reports through CurrentProgress and ScanGraphSuccess. A routine that gets through raises
 * OnChangeScene at its end.
 */
#include "game/core/scene_switch.h"

#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/core/ui_fading_scene.h"
#include "game/core/utils/constant.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/ui/ui_manager.h"

namespace ZD {

using engine::NextFrame;
using engine::World;

void SceneSwitch::PlayBattle() {
  ShowFading(true, [this](UIFadingScene&) {
    if (UIManager* home = UIManager::Current()) home->CloseAllPopup();
    World::Current().UnloadUnused();
    TutorialController::Current().HideTutorial();
    changing.Stop();
    changing = engine::RunApart(ChangeSceneBattle());
  });
}

void SceneSwitch::OpenHomeUI() {
  ShowFading(true, [this](UIFadingScene&) {
    World::Current().UnloadUnused();
    changing.Stop();  // a battle that can't begin still waits for its map
    changing = engine::RunApart(ChangeSceneHome());
  });
}

// Half of the bar is the scene, the other half the map's own preparation; then it runs out in ten frames.
engine::Routine SceneSwitch::ChangeSceneBattle() {
  CurrentProgress = 0;
  // Cleared before the load, since a true left from the last battle would end the wait for the map
  // at once.
  SwithSceneSuccess = ScanGraphSuccess = false;
  engine::Load load = World::Current().LoadScene(Constant::SCENE_GAMEPLAY);
  while (!load.IsDone()) {
    uIFading->SetProgress(load.Progress() / 2);
    co_await NextFrame();
  }
  if (World::Current().SceneName() != Constant::SCENE_GAMEPLAY) co_return OpenHomeUI();
  uIFading->LoadTips();
  float shown = 0;
  while (!ScanGraphSuccess) {
    // With CurrentProgress at 0.5 this gives 1.5, and the bar shows 1.5 / 2, or 75%.
    shown = 1 + CurrentProgress;
    uIFading->SetProgress(shown / 2);
    co_await NextFrame();
  }
  for (int i = 0; i < 10; ++i) {
    // Each frame takes a ninth of what is left, so ten frames leave (8/9)^10, about 31% of the
    // gap; the SetProgress(1) below closes it.
    shown += (2 - shown) / 9;
    uIFading->SetProgress(shown / 2);
    co_await NextFrame();
  }
  uIFading->SetProgress(1);
  co_await NextFrame();
  SwithSceneSuccess = true;
  OnChangeScene.Raise();  // the battle lifts the curtain when it begins
}

engine::Routine SceneSwitch::ChangeSceneHome() {
  SwithSceneSuccess = ScanGraphSuccess = false;
  engine::Load load = World::Current().LoadScene(Constant::SCENE_HOME);
  while (!load.IsDone()) {
    uIFading->SetProgress(load.Progress());
    co_await NextFrame();
  }
  engine::SetTimeScale(1);
  OnChangeScene.Raise();
}

void SceneSwitch::ShowFading(bool isFadeIn, std::function<void(UIFadingScene&)> done) {
  uIFading->ActiveRaycastFading(true);
  uIFading->object.SetActive(true);
  uIFading->Fade(isFadeIn, std::move(done));
}

void SceneSwitch::HideFading() { uIFading->object.SetActive(false); }
// False while there is no curtain; the calls around it need one.
bool SceneSwitch::IsFading() const { return uIFading && uIFading->object.IsActiveInScene(); }
void SceneSwitch::ActiveRaycastFading(bool active) { uIFading->ActiveRaycastFading(active); }
void SceneSwitch::SetProgressLoading(float progress) { uIFading->SetProgress(progress); }

}  // namespace ZD
