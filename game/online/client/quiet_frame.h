// Makes one action of a burst of signals: it runs once a whole frame has passed without another.
#pragma once

#include <functional>
#include <optional>

#include "engine/core/world.h"
#include "engine/time/clock.h"

namespace ZD {

// For parts of the world: it must live as long as that has frames.
class QuietFrame {
 public:
  QuietFrame(engine::World& world, std::function<void()> action) {
    world.At(engine::EPhase::Input, [this, action] {
      if (!signalled || engine::FrameCount() <= *signalled + 1) return;
      signalled.reset();
      action();
    });
  }
  QuietFrame(const QuietFrame&) = delete;

  void Signal() { signalled = engine::FrameCount(); }

 private:
  std::optional<int> signalled;  // in that frame
};

}  // namespace ZD
