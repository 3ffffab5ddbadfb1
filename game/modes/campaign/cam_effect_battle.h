// Looks closer for a moment when a zone's boss falls.
#pragma once

#include "engine/core/component.h"
#include "engine/time/curve.h"
#include "engine/time/tween.h"

namespace engine {
class Camera;
}

namespace ZD {

class CamEffectBattle : public engine::Component {
 public:
  engine::Ref<engine::Camera> camera;
  float percentZoomSize = 12, durationZoom = 0.6f;  // there and back take as long each
  engine::Curve animationCurveZoom = engine::EEase::InOutSine;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnDisabled() override { zoom.Kill(); }

 private:
  void WatchBoss();
  void Zoom();
  engine::Tween zoom;
};

}  // namespace ZD
