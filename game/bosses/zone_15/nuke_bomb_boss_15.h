// The fort's last resort. It blinks ever faster, then sets off after the vehicle, and is spent when it touches that.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/ai/movers/steering.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class BossPart;

class NukeBombBoss15 : public BaseSkillAction {
 public:
  engine::Ref<BossPart> part;
  float warningTime = 10;
  engine::Ref<engine::SpriteRenderer> nukeRenderer;  // what blinks
  float startFadeTime = 3, fadeTimeDecreaseSpeed = 0.3f, minFadeTime = 0.5f;
  engine::Ref<engine::Object> fxArmed;
  GainingChase chase;
  bool active = false;  // armed

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { Run(IEWarning()); }
  void Stop() override { StopRoutines(); }
  void ActiveNuke();

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;
  void OnEnter(engine::Collider& other) override;

 private:
  engine::Routine IEWarning();
  void FadeRed() { Fade(1, &NukeBombBoss15::FadeWhite); }
  void FadeWhite() { Fade(0, &NukeBombBoss15::FadeRed); }
  void Fade(float alpha, void (NukeBombBoss15::*then)());

  bool warning = false;
  float tFade = 0;
};

}  // namespace ZD
