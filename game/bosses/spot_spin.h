#pragma once

#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace ZD {

// A boss's spin on the spot, which an effect announces.
struct SpotSpin {
  float Angle = 720, SpeedRotate = 180;
  engine::Curve rotateCurve;
  engine::Ref<engine::Object> FxQuay;  // stays where it spins
  float timeStartRotateAfterFx = 0.5f;
  std::vector<engine::Ref<engine::Object>> vetXe;  // its marks on the ground, which must not turn with it

  engine::Routine Announce(engine::Ref<engine::Object> body) const;  // without the marks, to the moment when it begins
  engine::Tween Turn(engine::Object& body) const;
  void ShowMarks(bool show) const;
  void Fields(engine::FieldList& f);
};

}  // namespace ZD
