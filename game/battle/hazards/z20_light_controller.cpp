/*
 * Plays the failing lights by fading one sprite's alpha and switching another sprite on and off.
 * OnStarted must find both sprites first; without them, fades and switches do nothing. FlickerOut
 * runs through the intervals, holds the full dark and then swaps it for the picture with the
 * headlights. LightOn stops that routine before ComeBack undoes its result.
 */
#include "game/battle/hazards/z20_light_controller.h"

#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/battle/hazards/weather.h"

namespace ZD {

static const engine::Registered<Z20LightController> registered;

void Z20LightController::Fields(engine::FieldList& f) {
  f("timeFadeShadow", timeFadeShadow)("blinkInterval", blinkInterval)("lastBlink", lastBlink);
  f("timeBeforeCarLight", timeBeforeCarLight)("blinkBeforeOn", blinkBeforeOn)("OnLastLightBlink", OnLastLightBlink);
  f("LightOff", &Z20LightController::LightOff)("LightOn", &Z20LightController::LightOn);
  f("ShadowOn", &Z20LightController::ShadowOn)("ShadowOff", &Z20LightController::ShadowOff);
}

void Z20LightController::OnStarted() {
  if (!QuorrToFxFollow::Instance) return;
  std::vector<engine::SpriteRenderer*> pictures;
  QuorrToFxFollow::Instance->object.Collect(pictures);
  if (pictures.size() < 2) return;
  carLight = pictures.front();
  shadow = pictures.back();
  ShowCarLight(false);
  shadow->SetEnabled(true);
  // The sprite's own alpha is kept before ShadowOff fades it to 0; ShadowOn would otherwise have
  // no darkness to return to.
  cacheAlpha = shadow->color.a;
  ShadowOff();
}

void Z20LightController::Fade(float alpha) {
  if (!shadow) return;
  // A fade still running is ended first, so that two don't pull at the same alpha when flickers
  // follow each other quickly.
  engine::KillTweens(*shadow);
  engine::FadeTo(*shadow, alpha, timeFadeShadow);
}

void Z20LightController::ShowCarLight(bool show) {
  if (carLight) carLight->SetEnabled(show);
}

engine::Routine Z20LightController::FlickerOut() {
  for (const float wait : blinkInterval) {
    co_await engine::Seconds(wait);
    ShadowOn();
    co_await engine::Seconds(wait);
    ShadowOff();
  }
  co_await engine::Seconds(lastBlink);
  ShadowOn();
  OnLastLightBlink.Raise();
  co_await engine::Seconds(timeBeforeCarLight);
  ShadowOff();
  ShowCarLight(true);
}

void Z20LightController::LightOn() {
  // A flicker still under way would go on beside ComeBack and show the headlight picture again.
  StopRoutines();
  Run(ComeBack());
}

engine::Routine Z20LightController::ComeBack() {
  ShowCarLight(false);
  ShadowOn();
  co_await engine::Seconds(blinkBeforeOn);
  ShadowOff();
}

}  // namespace ZD
