/*
 * Each frame picks a destination, turns towards it and steps along its own up direction, until the
 * destination is nearer than StopDistance. The point handed to Go goes unused: the destination
 * follows the owner's living target, and stays at the last place known once that is gone or
 * FollowTime has run out. What changes in a run sits in life, which OnEnabled resets as a whole.
 */
#include "game/enemy/ai/movers/follow_target_mover.h"

#include "engine/time/clock.h"
#include "game/core/utils/turning.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<FollowTargetMover> registered;

void FollowTargetMover::Fields(engine::FieldList& f) {
  EnemyMover::Fields(f);
  f("FollowTime", FollowTime)("TargetOffset", TargetOffset)("StopDistance", StopDistance)("CanRotate", CanRotate);
  f("RotateAcceleration", RotateAcceleration)("StartRotateAcceleration", StartRotateAcceleration);
  f("MaxRotationAcceleration", MaxRotationAcceleration);
}

void FollowTargetMover::OnEnabled() {
  // The destination begins at its own place, so without a living target the first frame after Go
  // measures 0 and stops.
  life = {.steering = {StartRotateAcceleration}, .destination = transform.Position()};
  enableRotation = CanRotate;
}

void FollowTargetMover::Go(const engine::Vec3& /*ignored*/) {
  life.isPlaying = life.isMoving = enableRotation = true;
  OnStart.Raise(*Owner);
  SetMoving(true);
}

void FollowTargetMover::Stop() {
  life.isPlaying = life.isMoving = false;
  OnDone.Raise(*Owner);
}

void FollowTargetMover::OnFrame() {
  // Counted before the check for moving, so FollowTime runs from enabling, in a pause as well.
  life.age += engine::DeltaTime();
  if (!life.isMoving || !owner) return;
  const engine::Object* target = owner->LivingTarget();
  if (target && (FollowTime <= 0 || life.age < FollowTime))
    life.destination = engine::Vec2(target->transform.Position()) + TargetOffset;
  const float distance = (life.destination - engine::Vec2(transform.Position())).Length();
  if (enableRotation) Turn(distance, engine::DeltaTime());
  if (distance < StopDistance) return Stop();
  transform.SetPosition(transform.Position() + engine::Vec3(transform.Up() * (moveSpeed * engine::DeltaTime())));
}

void FollowTargetMover::Turn(float distance, float seconds) {
  if (life.steering.sharpness < MaxRotationAcceleration) life.steering.Grow(RotateAcceleration, moveSpeed, seconds);
  Helper::TurnTowards(transform, life.destination, life.steering.Most(moveSpeed, distance, seconds));
}

}  // namespace ZD
