// What a hen or a sheep leaves when it is hit. It comes to the vehicle once that is near, and mends it a little.
#pragma once

#include "game/effects/base_effect.h"

namespace ZD {

class HealingDrop : public AnimationEffect {
 public:
  engine::Event<> OnFxEnable;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStep() override;

 protected:
  virtual float Range() const = 0;  // from which it comes

 private:
  float suckSpeed = 5;        // units per second
  float returnHpPercent = 1;  // of the vehicle's full hit points, in percent
  float range = 0;
};

// Comes from as far as coins do.
class FxChickenDie : public HealingDrop {
 protected:
  float Range() const override;
};

class FxSheepDie : public HealingDrop {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  float Range() const override;

 private:
  float distanceSuck = 2;  // twice that on water
};

}  // namespace ZD
