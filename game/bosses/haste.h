#pragma once

#include "game/units/base_mover.h"
#include "game/units/strikes/slowdown.h"

namespace ZD {

// Another speed for a mover, as long as this lives: a charge may be cut short.
class Haste {
 public:
  Haste(BaseMover& hurried, float speed) : mover(hurried), usual(Slowdown::OwnSpeed(hurried)) {
    hurried.SetMoveSpeed(speed);
  }
  Haste(const Haste&) = delete;
  ~Haste() {
    if (mover) Slowdown::SetOwnSpeed(*mover, usual);
  }

 private:
  engine::Ref<BaseMover> mover;
  float usual;
};

}  // namespace ZD
