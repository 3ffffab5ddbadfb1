// What becomes of tin soldiers.
#pragma once

#include <functional>

#include "engine/audio/sound.h"
#include "engine/time/curve.h"
#include "game/effects/base_effect.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

// He only comes apart.
class FxSoldierDieSimple : public AnimationEffect {};

// His pieces lie there for a while, this way round or the other, and fade.
class FxSoldierDie : public AnimationEffect {
 public:
  engine::Ref<engine::SpriteRenderer> spriteRenderer;
  float timeDespawn = 1;

  void PlayFx() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;
};

class FXKnifeDie : public FxSoldierDie {};

// He runs off with his paint on fire.
class FxSoldierBurn : public AnimationEffect {
 public:
  engine::Asset<engine::Sound> audioHumanBurn;

  void Move(engine::Vec2 target, float speed, std::function<void()> callBack = nullptr);  // and is gone there

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine RunOff(engine::Vec2 target, float speed, std::function<void()> callBack);
};

// Flings its object away from the vehicle.
class FxDieFly : public engine::Component {
 public:
  float MaxDistance = 3, SpeedFly = 3;
  engine::Curve CurveFly;
  bool CanRotate = true, PlayOnEnable = true;
  float RotareOffset = 90;  // degrees from where it flies to its right axis

  void PlayFx();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine PlayOncePlaced();
};

}  // namespace ZD
