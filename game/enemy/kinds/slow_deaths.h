// Enemies that take their time to die: nothing hits them any more, but something still happens.
#pragma once

#include <string>

#include "game/units/ground_enemy.h"

namespace engine {
class Animator;
}

namespace ZD {

class PerformanceSkill;

// Falls over first.
class ZombieFat : public GroundEnemy {
 public:
  engine::Ref<engine::Animator> Anim;  // "Die"

  void Die() override;
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Fall();
  bool falls = false;
};

// Takes off, and may leave somebody behind: a driver who jumps out of his burning car.
class GroundTakeOffEnemy : public GroundEnemy {
 public:
  engine::Ref<PerformanceSkill> takeOffSkill;
  bool isSpawnEnemy = true;
  engine::Ref<Enemy> EnemyPrefab;
  engine::Ref<engine::Object> posSpawn;  // where he appears; here unless said
  float PatrolRange = 4;                 // around here
  engine::Ref<engine::Animator> baseAnimator;
  std::string DieAnimTrigger;  // if said, he jumps out only so many seconds after it:
  float SpawnDelayTime = 0;

  void Die() override;
  void ReallyDie() { GroundEnemy::Die(); }  // without taking off
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 protected:
  virtual void SpawnEnemy();

 private:
  engine::Routine DieDelay();
  void TakeOff();
  void CompleteSkill();
  bool isDead = false;
};

}  // namespace ZD
