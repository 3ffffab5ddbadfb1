/*
 * Runs two routines beside each other: one drops things at even times, the other delays death. Die
 * only starts the last run, and GroundEnemy's own Die follows when its time is up.
 */
#include "game/enemy/kinds/zombie_tongue.h"

#include <utility>

#include "engine/anim/animator.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<ZombieTongue> registered;

void ZombieTongue::Fields(engine::FieldList& f) {
  GroundEnemy::Fields(f);
  f("moveSpeedDie", moveSpeedDie)("timeExploseDie", timeExploseDie).Required("Anim", Anim);
  f.Required("vetmau", vetmau)("timeSpawnVetMau", timeSpawnVetMau)("distanceStartSpawn", distanceStartSpawn);
}

void ZombieTongue::OnEnabled() {
  runsOn = false;
  GroundEnemy::OnEnabled();
  Run(Drip());
}

engine::Routine ZombieTongue::Drip() {
  // It has no end of its own and goes on during the last run.
  while (true) {
    co_await engine::Seconds(timeSpawnVetMau);
    Utils::Spawn(*vetmau, transform.Position() + transform.Up() * distanceStartSpawn, transform.Angle());
  }
}

void ZombieTongue::Die() {
  // Further blows find the flag set and can't start a second run; OnEnabled clears it for the next
  // life.
  if (!std::exchange(runsOn, true)) Run(RunOn());
}

engine::Routine ZombieTongue::RunOn() {
  Anim->Trigger("Die");
  ChangeMoveSpeed(moveSpeedDie);
  co_await engine::Seconds(timeExploseDie);
  // Named by its class, because a plain Die() would come back to the override and do nothing.
  GroundEnemy::Die();
}

}  // namespace ZD
