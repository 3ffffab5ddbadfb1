// Sets an animator's numbers and triggers together, for events of the unit. It can also do so by itself, at even times.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/enemy/looks/animator_values.h"

namespace engine {
class Animator;
}

namespace ZD {

class AnimatorAction : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;
  AnimatorValues values;
  std::vector<std::string> Triggers;

  void Play();

  void Fields(engine::FieldList& f) override;
};

class AnimationTimingController : public engine::Component {
 public:
  engine::Ref<AnimatorAction> animatorAction;
  float actionDelay = 0;       // seconds between two
  bool activeOnStart = false;  // the first at once

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(PlayRun()); }

 private:
  engine::Routine PlayRun();
};

}  // namespace ZD
