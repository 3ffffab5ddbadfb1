// The comic before the tutorial: three moving pictures with a caption each. They follow by themselves, or on a tap.
#pragma once

#include <array>
#include <string>

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace engine {
class Button;
class Group;
class Label;
class Skeleton;
class SkeletonData;
}  // namespace engine

namespace ZD {

class StoryController : public engine::Component {
 public:
  engine::Event<> OnEndStory;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  static constexpr int FRAMES = 3;

  void SetAnim();
  void OnAnimationFinished();
  void ShowCaption(int frame);
  void PlayFrame(int frame);
  engine::Routine GoOn();
  engine::Routine FadeOutCaption();
  void End();

  std::array<std::string, FRAMES> scenes{"action_1", "action_2", "action_3"};
  std::array<std::string, FRAMES> texts{"story_tutorial_1_1", "story_tutorial_1_2", "story_tutorial_1_3"};
  engine::Ref<engine::Skeleton> storySpine;
  engine::Asset<engine::SkeletonData> story1;
  engine::Ref<engine::Group> picText;
  engine::Ref<engine::Label> textStory;
  engine::Ref<engine::Button> button;
  int currentFrame = 1;  // from 1
  engine::Tween fadeTween;
  float delayEachPic = 0.5f, timeFadeEndOfPic = 7.8f;
};

}  // namespace ZD
