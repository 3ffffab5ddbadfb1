// Lets a soldier surf along a curve on his shield, his right side ahead. His own mover stays, for what comes after.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/time/curve.h"

namespace engine {
class Animator;
}

namespace ZD {

class SoliderSufferingMover : public engine::Component {
 public:
  std::vector<engine::Vec3> posToMove;  // from where he stands; StartMove lays them into the world
  engine::Ref<engine::Object> icon;     // stays upright
  engine::Curve moveCurve;
  engine::Ref<engine::Animator> anim;
  std::string animTrigger1, animTrigger2;  // as he sets off, and as he arrives
  float animDelay1 = 0, animDelay2 = 0;    // before the first, and after the second
  engine::Event<> OnStartSuffer, OnMoveDone;
  bool MoveDoneCheck = false;

  void StartMove();  // at his speed

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& original) override;
  void OnFrame() override;
  void OnDisabled() override { StopRoutines(); }

 private:
  engine::Routine IEStartMove();
  engine::Routine MoveDone();
  void OnDie();
};

}  // namespace ZD
