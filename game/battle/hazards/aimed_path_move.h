// Something heavy that somebody holds back until the vehicle is in its way: dodge late.
#pragma once

#include "engine/time/routine.h"
#include "game/battle/hazards/simple_path_move.h"

namespace ZD {

// Keeps abreast of the vehicle, then lies still for a moment, and only then goes its way.
class AimedPathMove : public SimplePathMove {
 public:
  engine::Event<> OnAim, OnHold;
  float reach = 3;                  // to both sides of the way that it was given; it waits until the vehicle is there
  float aims = 1.6f, holds = 0.7f;  // seconds
  float shiftSpeed = 3;

  void Go() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Aim();
};

}  // namespace ZD
