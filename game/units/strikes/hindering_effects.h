// Effects that hold an enemy back for a while. A further hit begins the time anew; whatever ends them gives the enemy
// its speeds back.
#pragma once

#include "game/units/strikes/effect_skill.h"

namespace engine {
class PathAgent;
}

namespace ZD {

class BaseMover;
class Slowdown;

class HinderingEffect : public EffectSkill {
 public:
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  void Hinder(BaseMover& mover, float shareLeft, float seconds);
  virtual void ResetSkill();

 private:
  engine::Ref<Slowdown> slowdown;
  float timeDelay = 0;  // seconds left
};

class EffectSkill_IceStrike : public HinderingEffect {
 public:
  void Install(BaseMover& mover, float reduceSpeed, float seconds) { Hinder(mover, 1 - reduceSpeed, seconds); }
};

// It also stops the enemy's mind.
class EffectSkill_ShockStrike : public HinderingEffect {
 public:
  void Install(BaseMover& mover, float seconds);  // after ExcuteEffect

 protected:
  void ResetSkill() override;

 private:
  engine::Ref<GameUnit> stunned;
  engine::Ref<engine::PathAgent> agent;
};

}  // namespace ZD
