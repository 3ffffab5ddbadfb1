// Throws at the target, and lets out a clutch of bugs when it is hit hard; never both at once. Its trigger hurts.
#pragma once

#include "engine/core/layers.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/skills/performance_skill.h"

namespace engine {
class Animator;
}

namespace ZD {

class EnemyBullet;
class GameUnit;
class GroundEnemy;

class ZombieEggSkill : public PerformanceSkill {
 public:
  engine::Ref<GroundEnemy> unitMain;
  engine::Ref<engine::Animator> Anim;

  engine::Ref<EnemyBullet> enemyBullet;
  engine::Ref<engine::Object> pointUp, pointDown;  // muzzles: for a target below it, and above
  float distanceShoot = 8, speedbullet = 6;
  engine::Curve curve;

  engine::Ref<GroundEnemy> EggBug;
  int numbEgg = 5;
  float minDistance = 0.5f, maxDistance = 1;
  engine::LayerMask layerCheck;  // what they stay in front of
  float timeDelaySpawn = 4;      // after a clutch

  void Play() override { Run(IEAttack()); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { canSpawn = attackDone = true; }
  void OnStarted() override;
  void OnEnter(engine::Collider& other) override;

 private:
  engine::Routine IEAttack();
  void Throw(const engine::Vec3& muzzle, engine::Vec2 direction);
  void OnTakeDame(float damage, GameUnit& hurt);
  engine::Routine IESpawn();
  engine::Vec2 AnyNest() const;

  bool canSpawn = true, attackDone = true;
};

}  // namespace ZD
