// What slows an enemy. Several things may at once, and end in any order: its speeds are always its own times all that
// are in force.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace ZD {

class BaseMover;
class Enemy;

// Joins a mover's object when that is first slowed.
class Slowdown : public engine::Component {
 public:
  static Slowdown& Of(BaseMover& mover);
  // The speed if nothing slowed the mover: remember it before changing the speed for a while.
  static float OwnSpeed(const BaseMover& mover);
  static void SetOwnSpeed(BaseMover& mover, float speed);  // also to give it back: what slows the mover still does

  // The shares of both speeds that the cause leaves, in place of those before.
  void Hold(const engine::Component& cause, float move, float turn);
  void Release(const engine::Component& cause);

 private:
  struct Cause {
    const engine::Component* who;
    float move, turn;
  };
  // A speed that the enemy's mind sets meanwhile becomes its own.
  struct Speed {
    float own = 0, given = 0, share = 1;
    float Times(float left, float found);
  };
  void Apply();

  engine::Ref<BaseMover> mover;
  std::vector<Cause> causes;
  Speed move, turn;
};

// The slow of bullets and fields. An enemy has one at most, and keeps it until it is taken away or the enemy goes.
class InstallSlowSpeedEnemy : public engine::Component {
 public:
  static InstallSlowSpeedEnemy& Of(Enemy& enemy);  // which has a mover

  bool IsSlow() const { return slowSkill; }
  void InstallSlow(float percentSlow);  // 100 takes all speed away; does nothing to one that is slow
  void ResetSpeed();

  void OnDisabled() override { ResetSpeed(); }

 private:
  engine::Ref<Slowdown> slowdown;
  bool slowSkill = false;
};

}  // namespace ZD
