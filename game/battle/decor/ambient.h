// Decor that stays in its place and stirs now and then.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
}

namespace ZD {

class PlayAnimOnEnable : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;
  std::string animNeedPlay;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
};

// Shows something for a while, again and again.
class HandleRandomFx : public engine::Component {
 public:
  engine::Ref<engine::Object> fx;
  float minTimeDelay = 0, maxTimeDelay = 0, minTimeAlive = 0, maxTimeAlive = 0;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(ComeAndGo()); }
  void OnDisabled() override { StopRoutines(); }

 private:
  engine::Routine ComeAndGo();
};

// Rests and stirs in turn, each time at another pace.
class DecorRandomAnimation : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;
  std::string idleTrigger, activeTrigger;
  float minTimeRandom = 2, maxTimeRandom = 10;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(RestAndStir()); }
  void OnDisabled() override { StopRoutines(); }

 private:
  engine::Routine RestAndStir();
};

// Something tall that seems to lean away from the camera: its right axis points there, and its animator hears how
// near that is, from 1 (maxDis and beyond) to 5.
class FakePerspectiveTrunk : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;
  std::string statusString;
  float maxDis = 15;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
};

// Whoever has called it up moves it by its animator.
class Octopus : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;

  void Fields(engine::FieldList& f) override;
};

// Places for others to choose from.
class RandomInArena : public engine::Component {
 public:
  std::vector<engine::Vec3> pointRandom;  // around it; in the world once it has started

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
};

}  // namespace ZD
