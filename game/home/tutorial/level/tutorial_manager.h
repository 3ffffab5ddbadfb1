// Stands on the tutorial's map: opens the level, fits the vehicle out, and counts who has been freed.
#pragma once

#include <string>

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"

namespace engine {
class Picture;
class SkeletonData;
}  // namespace engine

namespace ZD {

class NeedCompleteMission;

class TutorialManager : public engine::Component {
 public:
  static inline Sole<TutorialManager> Instance;

  int maxPrisonerHelp = 1;
  int currentPrisonerHelped = 0;  // who ride in the vehicle now
  int progressPrisonerHelp = 0;   // who have been picked up so far

  void CompleteMissionHelpPrisoner();
  void CompleteMissionRelease();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void FadingTutorial();
  void EnableRaderIndicator();
  engine::Routine FirstFade();
  void BeginLesson();
  void EnableMoveTutorial();

  engine::Ref<NeedCompleteMission> missionHelpPrisoner, missionReleasePrisoner, tutorialMove;
  engine::Event<> completeAllMission;  // every target has fallen
  engine::Asset<engine::SkeletonData> spineBody;
  engine::Asset<engine::Picture> pictureBody;
  std::string gunId = "WeaponDefault";
};

}  // namespace ZD
