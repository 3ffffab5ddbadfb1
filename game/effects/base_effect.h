// Short-lived things that are only seen: explosions, sparks, floating numbers. They come from the pool, play and give
// themselves back:  Utils::Spawn(*explosion, place).Play(place);
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
class ParticleSystem;
class SortingGroup;
}  // namespace engine

namespace ZD {

class BaseEffect : public engine::Component {
 public:
  bool loop = false;  // goes on until its owner gives it back

  virtual void Play(const engine::Vec3& position);  // around its parent when it has one
  virtual void PlayFx() {}
  virtual void Despawn();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { PlayFx(); }
};

// Ends with its particles or with its animator's state.
class AnimationEffect : public BaseEffect {
 public:
  bool useAnimator = false;
  engine::Ref<engine::Animator> animator;
  engine::Ref<engine::ParticleSystem> particles;
  engine::Ref<engine::SortingGroup> sortingGroup;

  void SortingLayer(int order);  // inside its layer

  void Play(const engine::Vec3& position) override;
  void PlayFx() override;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override;

 private:
  void OnParticlesStopped();
  engine::Routine EndWithAnimator();
  engine::RoutineHandle ending;
};

// Either it plays when it is told where, or by itself where it appears.
class AnimatorEffect : public AnimationEffect {
 public:
  bool isAutoPlayFX = false;

  engine::Animator* GetAnimator() const;
  void Play(const engine::Vec3& position) override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
};

// Plays one of several states, by chance.
class RandomAnimationEffect : public AnimationEffect {
 public:
  std::vector<std::string> AnimationNames;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(Choose()); }

 private:
  engine::Routine Choose();
};

}  // namespace ZD
