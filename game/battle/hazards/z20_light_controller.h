// Makes the lights flicker and fail, and brings them back. The dark is two pictures of the map's QuorrToFxFollow: its
// own has a hole for the headlights, the last one below it has none.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/time/routine.h"

namespace engine {
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class Z20LightController : public engine::Component {
 public:
  float timeFadeShadow = 0.05f;
  std::vector<float> blinkInterval;                       // seconds of light before each flicker, and as many of dark
  float lastBlink = 1.2f;                                 // of light before it fails for good
  float timeBeforeCarLight = 1.5f, blinkBeforeOn = 1.2f;  // of full dark, after that and before it comes back
  engine::Event<> OnLastLightBlink;

  void LightOff() { Run(FlickerOut()); }
  void LightOn();
  void ShadowOn() { Fade(cacheAlpha); }
  void ShadowOff() { Fade(0); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  engine::Routine FlickerOut();
  engine::Routine ComeBack();
  void Fade(float alpha);
  void ShowCarLight(bool show);

  engine::Ref<engine::SpriteRenderer> carLight, shadow;
  float cacheAlpha = 0;
};

}  // namespace ZD
