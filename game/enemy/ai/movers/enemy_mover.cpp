/*
 * Ties a mover to the enemy that owns it, and copies that enemy's speeds whenever its stats are
 * set.
 */
#include "game/enemy/ai/movers/enemy_mover.h"

#include "engine/core/log.h"
#include "game/units/enemy.h"

namespace ZD {

void EnemyMover::OnCreated() {
  BaseMover::OnCreated();
  FindOwner();
}

void EnemyMover::OnStarted() {
  if (!owner) FindOwner();  // code that added the mover has named it by now
  if (!owner) engine::LogError(object.Path() + ": An enemy is required!");
}

void EnemyMover::FindOwner() {
  owner = dynamic_cast<Enemy*>(Owner.Get());
  if (!owner) return;
  owner->OnInitStats.Add(this, &EnemyMover::OnInitStats);
  // Stats set before the listener was added would go unheard, so they are taken at once.
  if (owner->IsInitialize) TakeSpeeds();
}

void EnemyMover::TakeSpeeds() {
  moveSpeed = owner->MoveSpeed;
  rotationSpeed = owner->RotateSpeed;
}

bool EnemyMover::IsMoving() const { return owner && owner->IsMoving; }

void EnemyMover::SetMoving(bool on) {
  if (owner) owner->IsMoving = on;
}

}  // namespace ZD
