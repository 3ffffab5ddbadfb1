/*
 * Puts a pause between an enemy's Die and the base class's death. The first call to Die sets a
 * flag that turns later ones away, keeps the enemy down and starts what comes between, and
 * GroundEnemy::Die runs only at the end. One enemy just waits for its fall; the other may wait for
 * an animation, leave a driver behind and play a skill whose completion finishes it. OnEnabled
 * clears the flags, so an object used again can die again.
 */
#include "game/enemy/kinds/slow_deaths.h"

#include "engine/anim/animator.h"
#include "engine/time/routine.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/units/base_mover.h"

namespace ZD {

static const engine::Registered<ZombieFat> registeredZombie;
static const engine::Registered<GroundTakeOffEnemy> registeredTakeOff;

void ZombieFat::Fields(engine::FieldList& f) {
  GroundEnemy::Fields(f);
  f("Anim", Anim);
}

void ZombieFat::OnEnabled() {
  falls = false;
  GroundEnemy::OnEnabled();
}

void ZombieFat::Die() {
  if (falls) return;
  falls = true;
  Run(Fall());
}

engine::Routine ZombieFat::Fall() {
  StayDown();
  if (Anim) Anim->Trigger("Die");
  co_await engine::Seconds(1);
  GroundEnemy::Die();
}

void GroundTakeOffEnemy::Fields(engine::FieldList& f) {
  GroundEnemy::Fields(f);
  f("takeOffSkill", takeOffSkill)("isSpawnEnemy", isSpawnEnemy)("EnemyPrefab", EnemyPrefab)("posSpawn", posSpawn);
  f("PatrolRange", PatrolRange)("baseAnimator", baseAnimator)("DieAnimTrigger", DieAnimTrigger);
  f("SpawnDelayTime", SpawnDelayTime)("ReallyDie", &GroundTakeOffEnemy::ReallyDie);
}

void GroundTakeOffEnemy::OnEnabled() {
  isDead = false;
  GroundEnemy::OnEnabled();
}

void GroundTakeOffEnemy::Die() {
  // Stands before the guard, so a repeated call shuts off hits as well.
  CanBeAttacked = TakeDamageByPlayerBullet = false;
  if (isDead) return;
  isDead = true;
  StayDown();
  // Without a trigger everything goes on within this call, and neither baseAnimator nor
  // SpawnDelayTime is used.
  if (DieAnimTrigger.empty())
    TakeOff();
  else
    Run(DieDelay());
}

engine::Routine GroundTakeOffEnemy::DieDelay() {
  baseAnimator->Trigger(DieAnimTrigger);
  co_await engine::Seconds(SpawnDelayTime);
  TakeOff();
}

void GroundTakeOffEnemy::TakeOff() {
  if (isSpawnEnemy) SpawnEnemy();
  if (!takeOffSkill) return ReallyDie();
  // Set before Play, so that even a skill that completes at once finds its callback.
  takeOffSkill->OnCompleted = [this] { CompleteSkill(); };
  takeOffSkill->Play();
}

void GroundTakeOffEnemy::CompleteSkill() {
  if (isDead) ReallyDie();
}

void GroundTakeOffEnemy::SpawnEnemy() {
  if (!EnemyPrefab) return;
  const engine::Vec3 here = transform.Position();
  Enemy& enemy = Utils::Spawn(*EnemyPrefab, posSpawn ? posSpawn->transform.Position() : here);
  // PatrolRange is the whole side of the box: 4 around (10, 5) gives (8, 3) to (12, 7). The centre
  // is this enemy's own place, even when posSpawn puts the driver elsewhere.
  const engine::Vec2 half = engine::Vec2{PatrolRange, PatrolRange} / 2;
  enemy.PatrolBox = {here - half, here + half};
  enemy.StartPosition = engine::Vec3(engine::Vec2(here));
}

}  // namespace ZD
