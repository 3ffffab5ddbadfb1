// A crab that takes turns: it sweeps its turret round, then digs itself in and comes up where the vehicle stood. Its
// turret can't be hit, and falls with the rest.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class Miniboss_3 : public TimedBoss {
 public:
  static constexpr int STRIKE = 0, TURRET = 1;  // attacks and their groups
  static constexpr int RETREAT = 2;

  engine::Ref<engine::Animator> OwnerAnim;
  engine::Ref<engine::SortingGroup> OwnerSkeleton;  // lies below all that stands while it is under the ground
  engine::Ref<engine::Object> skillGunTransform;    // the turret
  engine::Ref<engine::Object> effectDown, effectUp;
  float rotateAngle = 720;                       // degrees of the sweep
  bool isAttack3 = false;                        // it retreats next
  engine::Vec2 returnPoint;                      // near which it then comes up, from where it began
  engine::Box hollow{{-100, -100}, {100, 100}};  // around that: it never comes up outside, half in a wall

  void AskRetreat() { isAttack3 = true; }
  void FindAttackIndex() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  std::vector<Choice> Choices() const override { return {{STRIKE}, {TURRET}, {RETREAT}}; }
  engine::Routine Perform(int attack) override;
  void OnGroupFell(int count) override;
  engine::Routine Dying() override;

 private:
  engine::Routine Strike();
  engine::Routine Sweep();
  engine::Routine Retreat();
  engine::Routine Dive();
  engine::Routine Burrow(engine::Vec2 place);
  engine::Routine Resurface(float patience);
  bool IsTargetNear() const;
};

}  // namespace ZD
