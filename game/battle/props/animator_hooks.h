// Between an animator and the rest of the game.
#pragma once

#include <functional>

#include "engine/core/object.h"

namespace engine {
class Animator;
}

namespace ZD {

// Hands a clip's call "PlayEvent" to whoever wants it.
class EventAnimator : public engine::Component {
 public:
  void SetEvent(std::function<void()> action) { eventAnimator = std::move(action); }
  void PlayEvent();

  void Fields(engine::FieldList& f) override;

 private:
  std::function<void()> eventAnimator;
};

// Tells the animator of what is thrown when that has come to rest: its "Status" goes from 0 to 2.
class AnimationThrowController : public engine::Component {
 public:
  void StartThrow();
  void EndThrow();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStarted() override { positionCurrent = transform.Position(); }
  void OnFrame() override;

 private:
  engine::Ref<engine::Animator> anim;
  engine::Vec2 positionCurrent;
  bool isEnded = false;
};

// Opens and closes the frame around a boss's entrance. Its clips call the two operations that tell of their end.
class BattleBossCamera : public engine::Component {
 public:
  engine::Event<> onCompleteAnimationOpen, onCompleteAnimationClose;

  void PlayAnimationOpen();
  void PlayAnimationClose();
  void CompleteAnimationOpen() { onCompleteAnimationOpen.Raise(); }
  void CompleteAnimationClose() { onCompleteAnimationClose.Raise(); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Ref<engine::Animator> animator;
};

}  // namespace ZD
