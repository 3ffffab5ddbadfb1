// What the skills of the Chandler and of the Night Cab share.
#pragma once

#include "engine/time/tween.h"
#include "game/enemy/ai/skills/performance_skill.h"

namespace ZD {

// A spent round comes back after a while.
engine::Routine TurnOffIcon(engine::Ref<engine::Component> icon, float seconds);

// An attack that is one routine. The boss ends that when it stops, and with it the moves that it has begun.
class WaxBossSkill : public PerformanceSkill {
 public:
  void Play() override { Run(Perform()); }
  void Stop() override;

 protected:
  virtual engine::Routine IEAttack() = 0;

  bool InFirstPhase() const;
  engine::Vec3 TargetPosition() const;  // the owner's own without a living one
  engine::Pace AtOwnSpeed() const;
  engine::Tween TurnToTarget(engine::Transform& turned, float seconds);  // its top

  engine::Tween move, turn;

 private:
  engine::Routine Perform();
};

}  // namespace ZD
