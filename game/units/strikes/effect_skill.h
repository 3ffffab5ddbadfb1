// An effect that sits on a unit and does a skill's work there. It comes from the pool and goes back when its work is
// done or the unit is gone.
#pragma once

#include "game/effects/base_effect.h"

namespace ZD {

class GameUnit;

class EffectSkill : public AnimationEffect {
 public:
  virtual void ExcuteEffect(GameUnit& unit);
  bool HasUnit() const;  // a living one

  void OnFrame() override;
  void OnDisabled() override;

 protected:
  // Damage of effects has a number in its own colour, which the caller shows.
  static void Hurt(GameUnit& unit, float damage);

  engine::LifeRef<GameUnit> cachedUnit;
};

}  // namespace ZD
