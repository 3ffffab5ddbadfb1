/*
 * Turns collisions with a target into three events: hit, stay and exit. OnEnter sets isHitPlayer
 * and restarts the clock, and the other two do nothing unless it is set, so a stay or an exit is
 * told only after a hit.
 */
#include "game/enemy/zones/enemy_hit_player.h"

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<EnemyHitPlayer> registered;

void EnemyHitPlayer::Fields(engine::FieldList& f) {
  f("Owner", Owner)("Target", Target)("TargetName", TargetName)("StayHitInterval", StayHitInterval);
  f("OnHit", OnHitEvent)("OnStay", OnStayEvent)("OnExit", OnExitEvent);
}

void EnemyHitPlayer::OnCreated() {
  if (!Owner) Owner = object.GetInParents<Enemy>();
}

bool EnemyHitPlayer::Matches(const engine::Collider& other) const {
  // Either is enough: with no Target set, the tag alone decides.
  return Target == &other.object || other.object.HasTag(TargetName);
}

void EnemyHitPlayer::OnEnter(engine::Collider& other) {
  if (!Matches(other)) return;
  isHitPlayer = true;
  time = 0;
  OnHitEvent.Raise(Owner.Get(), other);
}

void EnemyHitPlayer::OnStay(engine::Collider& other) {
  if (!isHitPlayer || !Matches(other)) return;
  // Counts from the entry, so with an interval of 1 the first stay is told about a second after
  // the hit.
  time += engine::DeltaTime();
  if (time < StayHitInterval - 1e-4f) return;  // fifty steps are a second, whatever the rounding
  time = 0;
  OnStayEvent.Raise(Owner.Get(), other);
}

void EnemyHitPlayer::OnExit(engine::Collider& other) {
  if (!isHitPlayer || !Matches(other)) return;
  isHitPlayer = false;
  OnExitEvent.Raise(Owner.Get(), other);
}

}  // namespace ZD
