// All running tweens of the world, the oldest first.
#pragma once

#include <vector>

#include "engine/time/tween_run.h"

namespace engine {

class World;

class Tweens {
 public:
  explicit Tweens(World& world);
  ~Tweens();
  Tweens(const Tweens&) = delete;

  void Add(TweenRun* run);  // takes it over
  template <class Do>
  void ForEachOf(const Referable& target, Do run) {
    for (size_t i = 0; i < runs.size(); ++i)
      if (targets[i] == &target && runs[i]->IsOf(&target)) run(*runs[i]);
  }

 private:
  void Update();
  void RemoveEnded();
  std::vector<TweenRun*> runs;
  std::vector<const Referable*> targets;  // of the same runs: searched often, so they lie together
};

}  // namespace engine
