// What the skills of the garden's two bosses share.
#pragma once

#include "engine/time/routine.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/bullets/skill_bullet.h"

namespace ZD {

// An attack that is one routine.
class PlantSkill : public PerformanceSkill {
 public:
  void Play() override { Run(IEAttack()); }

 protected:
  virtual engine::Routine IEAttack() = 0;

  engine::Vec2 Here() const { return transform.Position(); }
  engine::Vec2 TargetPlace() const {  // straight below, without a living target
    const engine::Object* target = OwnerTarget();
    return target ? engine::Vec2(target->transform.Position()) : Here() - engine::Vec2(0, 5);
  }
  // A line of thorns has one for each sixtieth of a second in its budget, and one to begin with.
  static int PiecesIn(float budget) { return static_cast<int>(budget * 60 + 0.001f) + 1; }
};

}  // namespace ZD
