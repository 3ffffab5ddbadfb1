// Enemies that take their time to die: nothing hits them any more, but something still happens.
#pragma once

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

  void Die() override;
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 protected:
  virtual void SpawnEnemy();

 private:
  bool isDead = false;
};

}  // namespace ZD
