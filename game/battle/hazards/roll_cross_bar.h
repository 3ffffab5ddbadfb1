// A turnstile that the vehicle pushes round by its arms: freely, or between two stops.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace ZD {

class RollCrossBar : public engine::Component {
 public:
  using Objects = std::vector<engine::Ref<engine::Object>>;
  using Colliders = std::vector<engine::Ref<engine::Collider>>;

  Colliders ListLeft, ListRight;    // of the arms
  Objects ListFXLeft, ListFXRight;  // each side's show while the other is pushed
  bool LeftRoll = false, RightRoll = false;
  float OffsetSpeed = 20;                             // degrees a second
  float OffsetAngleLeft = 90, OffsetAngleRight = 90;  // how far it turns; without end when both are 0
  Objects LimitBar;                                   // marks, one for each 45 degrees that it can't reach
  engine::Ref<engine::Object> EndAngleBar, StartAngleBar, LockAngleBar;

  void RollLeft();  // one frame's turn, clockwise
  void RollRight();
  void StopRoll() { LeftRoll = RightRoll = false; }
  void DisableLeft();
  void DisableRight();
  void EnableLeft();  // that arm lets everything through from now on
  void EnableRight();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  bool IsFree() const { return OffsetAngleLeft == 0 && OffsetAngleRight == 0; }
  float LockAngle() const;
  void Turn(float sign);

  float sumAngle = 0;
};

}  // namespace ZD
