/*
 * Plays an effect where the body stands, hides the ground marks and waits, after which the caller
 * runs Turn. Neither step shows the marks again; that is left to the caller.
 */
#include "game/bosses/spot_spin.h"

namespace ZD {

void SpotSpin::Fields(engine::FieldList& f) {
  f("Angle", Angle)("SpeedRotate", SpeedRotate)("rotateCurve", rotateCurve).Required("FxQuay", FxQuay);
  f("timeStartRotateAfterFx", timeStartRotateAfterFx)("vetXe", vetXe);
}

engine::Routine SpotSpin::Announce(engine::Ref<engine::Object> body) const {
  FxQuay->SetActive(false);
  co_await engine::NextFrame();
  // Without a parent the effect doesn't turn with the body. Switching it off for a frame and on
  // again starts it anew at each spin.
  FxQuay->SetParent(nullptr);
  FxQuay->transform.SetPosition(body->transform.Position());
  FxQuay->SetActive(true);
  ShowMarks(false);
  co_await engine::Seconds(timeStartRotateAfterFx);
}

engine::Tween SpotSpin::Turn(engine::Object& body) const {
  // 720 degrees at 180 a second take 4 s; the curve only shapes the pace within them.
  return engine::TurnBy(body.transform, Angle, engine::AtSpeed(SpeedRotate)).Ease(rotateCurve);
}

void SpotSpin::ShowMarks(bool show) const {
  for (const auto& mark : vetXe) mark->SetActive(show);
}

}  // namespace ZD
