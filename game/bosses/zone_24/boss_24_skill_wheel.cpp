#include "game/bosses/zone_24/boss_24_skill_wheel.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/render/particles.h"
#include "engine/time/tween.h"

namespace ZD {

static const engine::Registered<Boss24SkillWheel> registered;

void Boss24SkillWheel::Fields(engine::FieldList& f) {
  f.Required("wheelTransform", wheelTransform)("timeRoll", timeRoll)("angleRoll", angleRoll)("rollCurve", rollCurve);
  f("startAngle", startAngle)("step", step)("testId", testId)("TestRoll", &Boss24SkillWheel::TestRoll);
  f.Required("BingGoEffect", BingGoEffect)("AnimLight", AnimLight);
}

void Boss24SkillWheel::RollWheel(int id, std::function<void()> callBack) { Run(Roll(id, std::move(callBack))); }

engine::Routine Boss24SkillWheel::Roll(int id, std::function<void()> callBack) {
  for (const auto& light : AnimLight) {
    light->Play("Light");
    co_await engine::Seconds(0.1f);
  }
  engine::Transform& disc = wheelTransform->transform;
  const int sector = 360 / std::max(step, 1);
  const float turn = startAngle + angleRoll + static_cast<float>(sector * id) - engine::Angle360(disc.LocalAngle());
  co_await engine::TurnBy(disc, turn, timeRoll).Ease(rollCurve);
  if (callBack) callBack();
  TurnOnLight();
  if (std::exchange(BingGo, false)) BingGoEffect->Play();
}

void Boss24SkillWheel::TurnOffLight(bool phase2) {
  isPhase2 = phase2;
  for (const auto& light : AnimLight) light->Play("Off");
}

void Boss24SkillWheel::TurnOnLight() {
  if (std::exchange(isPhase2, false)) return;
  for (const auto& light : AnimLight) light->Play("On");
}

engine::Routine Boss24SkillWheel::Blink() {
  co_await engine::EndOfFrame();  // the lights wake after their wheel
  for (size_t i = 1; i < AnimLight.size(); i += 2) AnimLight[i]->Play("Light");
  co_await engine::Seconds(0.15f);
  for (size_t i = 0; i < AnimLight.size(); i += 2) AnimLight[i]->Play("Light");
}

}  // namespace ZD
