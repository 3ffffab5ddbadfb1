#include "game/home/tutorial/story/story_controller.h"

#include "engine/anim/skeleton.h"
#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "engine/ui/group.h"
#include "engine/ui/label.h"

namespace ZD {

static const engine::Registered<StoryController> registered;

void StoryController::Fields(engine::FieldList& f) {
  f("Scene1", scenes[0])("Scene2", scenes[1])("Scene3", scenes[2]);
  f("Text1", texts[0])("Text2", texts[1])("Text3", texts[2]);
  f("storySpine", storySpine)("story1", story1)("picText", picText)("textStory", textStory)("button", button);
  f("delayEachPic", delayEachPic)("timeFadeEndOfPic", timeFadeEndOfPic);
}

void StoryController::OnStarted() {
  storySpine->Use(story1);
  storySpine->Completed.Add(this, &StoryController::OnAnimationFinished);
  button->OnClick.Add(this, &StoryController::SetAnim);
  ShowCaption(1);
  PlayFrame(1);
}

void StoryController::ShowCaption(int frame) {
  textStory->SetKey(texts[frame - 1]);
  fadeTween.Kill();
  picText->alpha = 0;
  fadeTween = engine::FadeTo(*picText, 1, 1).Delay(0.5).InRealTime();
}

void StoryController::PlayFrame(int frame) {
  currentFrame = frame;
  storySpine->Play(scenes[frame - 1]);
  Run(FadeOutCaption());
}

engine::Routine StoryController::FadeOutCaption() {
  co_await engine::RealSeconds(timeFadeEndOfPic);
  fadeTween.Kill();
  fadeTween = engine::FadeTo(*picText, 0, 0.5).InRealTime();
}

void StoryController::OnAnimationFinished() { Run(GoOn()); }

engine::Routine StoryController::GoOn() {
  if (currentFrame < FRAMES) ShowCaption(currentFrame + 1);
  co_await engine::RealSeconds(delayEachPic);
  currentFrame < FRAMES ? PlayFrame(currentFrame + 1) : End();
}

void StoryController::SetAnim() {
  StopRoutines();
  if (currentFrame == FRAMES) return End();
  ShowCaption(currentFrame + 1);
  PlayFrame(currentFrame + 1);
}

void StoryController::End() {
  object.SetActive(false);
  OnEndStory.Raise();
}

}  // namespace ZD
