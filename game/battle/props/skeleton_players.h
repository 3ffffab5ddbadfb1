// Ways to say which clip a skeleton plays.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Skeleton;
}

namespace ZD {

enum class AnimationState { Idle, Move, Attack, Dead };

// Plays a unit's clips "idle", "move", "attack" and "dead", and remembers which; that also without a skeleton.
class CharacterState : public engine::Component {
 public:
  engine::Ref<engine::Skeleton> skeleton;
  AnimationState CurrentState = AnimationState::Idle;

  void ChangeState(AnimationState state);
  virtual void PlayAnimationIdle() { Play(AnimationState::Idle, "idle", true); }
  virtual void PlayAnimationMove() { Play(AnimationState::Move, "move", true); }
  virtual void PlayAnimationAttack() { Play(AnimationState::Attack, "attack", false); }
  void PlayAnimationDead() { Play(AnimationState::Dead, "dead", false); }
  void MixAnimation(const std::string& clip, bool loop);  // over these, after what was mixed in before
  void Pause();
  void Resume();

  void Fields(engine::FieldList& f) override;

 private:
  void Play(AnimationState state, const char* clip, bool loop);
};

// A vehicle shoots while it does whatever else it does.
class TankState : public CharacterState {
 public:
  std::string animationAttack = "attack";

  void PlayAnimationAttack() override { MixAnimation(animationAttack, false); }

  void Fields(engine::FieldList& f) override;
};

// Plays clips one after another, each for its time. The last one goes on.
class AnimDelayTransition : public engine::Component {
 public:
  struct SkeletonPreviewAnimation {
    std::string name;
    bool isLoop = false;
    float timeout = 0;
    void Fields(engine::FieldList& f);
  };
  engine::Ref<engine::Skeleton> skeletonAnimation;
  std::vector<SkeletonPreviewAnimation> animations;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { Run(PlayAll()); }

 private:
  engine::Routine PlayAll();
};

// A figure on a screen that idles for some rounds, does something, and idles again.
class RandomAnimSpineUI : public engine::Component {
 public:
  engine::Ref<engine::Skeleton> skeletonAnimation;
  std::string ANI_ACTION, ANI_IDLE, ANI_START;  // without the last it waits to be told
  int CountLoopIde = 2;

  void SetAnimation(const std::string& name, bool loop);

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStarted() override;

 private:
  void Begin();
  void OnCompleted(int track, const std::string& clip);

  int count = 0;
  bool isInited = false;
};

}  // namespace ZD
