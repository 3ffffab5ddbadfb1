// A fight without its looks: dots for vehicle, enemies, shots and marks, by size, with the way that each came, between
// grey walls. Who flies has a shadow.
#pragma once

#include <deque>
#include <vector>

#include "engine/core/math.h"
#include "engine/render/atlas.h"

namespace survey {

class Dots {
 public:
  static constexpr int FRAMES_A_LOOK = 8;

  void Look();  // that often
  engine::Pixels Draw() const;
  size_t Count() const { return looks.empty() ? 0 : looks.back().size(); }

 private:
  struct Dot {
    engine::Vec2 place;
    float radius = 0;
    uint32_t color = 0;
    bool isMark = false;    // it lies under the others
    bool isFlying = false;  // and has a shadow
  };
  std::deque<std::vector<Dot>> looks;  // the last few
};

}  // namespace survey
