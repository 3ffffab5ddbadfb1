#include "game/home/tutorial/level/tutorial_manager.h"

#include "engine/anim/skeleton_data.h"
#include "engine/render/picture.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle_ui/hp_bar.h"
#include "game/battle_ui/hud/ui_radar.h"
#include "game/battle_ui/joy_stick.h"
#include "game/core/game_manager.h"
#include "game/home/tutorial/level/map_tutorial.h"
#include "game/home/tutorial/level/need_complete_mission.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/tank_animation.h"

namespace ZD {

static const engine::Registered<TutorialManager> registered;

void TutorialManager::Fields(engine::FieldList& f) {
  f("missionHelpPrisoner", missionHelpPrisoner)("missionReleasePrisoner", missionReleasePrisoner);
  f("tutorialMove", tutorialMove)("completeAllMission", completeAllMission)("maxPrisonerHelp", maxPrisonerHelp);
  f("spineBody", spineBody)("pictureBody", pictureBody)("gunId", gunId);
  f("CompleteMissionHelpPrisoner", &TutorialManager::CompleteMissionHelpPrisoner);
  f("CompleteMissionRelease", &TutorialManager::CompleteMissionRelease);
}

void TutorialManager::OnCreated() {
  Instance = this;
  if (!MapTutorial::Instance) return;  // the map is only looked at
  MapTutorial::Instance->moveJoy->object.SetActive(false);
  GameplayManager::Instance->EventCompleteInitMap.Add(this, &TutorialManager::FadingTutorial);
  GameplayManager::Instance->OnStartBattle.Add(this, &TutorialManager::EnableMoveTutorial);
}

void TutorialManager::FadingTutorial() {
  EnableRaderIndicator();
  Run(FirstFade());
}

void TutorialManager::EnableRaderIndicator() {
  MapCreator::Instance->CheckWintutorial([this] { completeAllMission.Raise(); });
  if (UIRadar::Instance) UIRadar::Instance->Init(0);
}

engine::Routine TutorialManager::FirstFade() {
  GameManager::Instance->SetProgressLoading(1);
  co_await engine::Seconds(1);
  MapTutorial::Instance->backdrop->SetActive(false);
  GameManager::Instance->ShowFading(false, [self = engine::Ref(this)](UIFadingScene&) {
    GameManager::Instance->HideFading();
    if (self) self->BeginLesson();
  });
}

// Its area is done with before it begins, or the vehicle would be landed anew for driving into it.
void TutorialManager::BeginLesson() {
  tutorialMove->CompleteMission();
  tutorialMove->OnCompleteGuide.Add(GameplayManager::Instance.Get(), &GameplayManager::StartTutorial);
  tutorialMove->TuBatTrigger();
}

void TutorialManager::EnableMoveTutorial() {
  constexpr float HP = 2000, DAMAGE = 200;
  BaseTank& tank = *GameplayManager::Instance->CurrenTank();
  TankAnimation& looks = *tank.object.GetInChildren<TankAnimation>(true);
  looks.SetBody(spineBody, pictureBody);
  looks.Restart();
  tank.unitAttribute.MaxHp.SetValueCount(HP);
  tank.SetCurrentHp(HP);
  // A number would only tell that the player's own first vehicle has fewer.
  if (auto* bar = tank.object.GetInChildren<HPBar>(true)) bar->HideNumber();
  tank.SetValueBaseDamage(DAMAGE);
  tank.InitWeapon(gunId);
  MapTutorial::Instance->uIMove->SetActive(true);
}

void TutorialManager::CompleteMissionHelpPrisoner() { missionHelpPrisoner->CompleteMission(); }
void TutorialManager::CompleteMissionRelease() { missionReleasePrisoner->CompleteMission(); }

}  // namespace ZD
