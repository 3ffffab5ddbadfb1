// A die on the table: it hops in place, tumbling, and comes to rest on the face that it is told.
#pragma once

#include "engine/core/component.h"
#include "engine/time/ease.h"

namespace engine {
class Skeleton;
}

namespace ZD {

class DiceMove : public engine::Component {
 public:
  void Run(int face);

  void Fields(engine::FieldList& f) override;

 private:
  void ResultA();

  engine::Ref<engine::Skeleton> DiceSpine;
  int numJumps = 3;
  float jumpPowerMin = 1.2f, jumpPowerMax = 1.5f;
  float timeJumpMin = 2.3f, timeJumpMax = 2.5f;
  engine::EEase easeFunc = engine::EEase::Linear;
  int resultNumber = 1;
};

}  // namespace ZD
