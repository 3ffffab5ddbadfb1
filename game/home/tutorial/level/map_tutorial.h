// The scene of a new player's first play: the story, then a battle on a map of its own, then a gift and the way home.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"
#include "game/core/sound/sound_manager.h"

namespace ZD {

class JoyStick;
class StoryController;
class UIGuidePlay;
class UINoticeTutorial;

class MapTutorial : public engine::Component {
 public:
  static inline Sole<MapTutorial> Instance;
  static bool IsDue();  // the player has not been through it

  engine::Ref<engine::Object> mapRef, uIMove;
  engine::Ref<UINoticeTutorial> uINotice;
  engine::Ref<UIGuidePlay> uIGuidePlay;
  engine::Ref<JoyStick> moveJoy;
  engine::Ref<engine::Object> backdrop;  // hides the battle while it is set up
  Clip audioGameTutorial;

  void CompleteTutorial();  // the vehicle has passed the exit
  engine::Routine WaitForRevival(float time);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnStarted() override;

 private:
  void StartTutorial();
  void ShowPopup();
  void GoMainUI();

  engine::Ref<StoryController> storyController;
  engine::Ref<engine::Object> gameplayManager, canvasGameplay;  // inactive until the story is over
  Clip audioStory;
  bool haveReward = false, haveStory = true;
};

}  // namespace ZD
