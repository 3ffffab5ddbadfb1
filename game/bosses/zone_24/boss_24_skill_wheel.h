// The prize wheel on the ringmaster's stage. It only shows what he has drawn: its lights run, it spins and stops there.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
class ParticleSystem;
}  // namespace engine

namespace ZD {

class Boss24SkillWheel : public engine::Component {
 public:
  engine::Ref<engine::Object> wheelTransform;
  float timeRoll = 5, angleRoll = 3600;
  float startAngle = 22.5f;  // at which sector 0 is under the pointer
  int step = 8;              // sectors
  int testId = 0;
  engine::Curve rollCurve;
  std::vector<engine::Ref<engine::Animator>> AnimLight;  // round the rim
  engine::Ref<engine::ParticleSystem> BingGoEffect;
  bool BingGo = false;  // a jackpot; the callback of a spin may still say so

  void RollWheel(int id, std::function<void()> callBack);
  void TestRoll() { RollWheel(testId, {}); }
  void TurnOffLight(bool phase2);  // with true they stay off after the next spin, too
  void TurnOnLight();
  void IdleLight() { Run(Blink()); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { IdleLight(); }
  void OnStarted() override { wheelTransform->transform.SetLocalAngle(startAngle); }

 private:
  engine::Routine Roll(int id, std::function<void()> callBack);
  engine::Routine Blink();

  bool isPhase2 = false;
};

}  // namespace ZD
