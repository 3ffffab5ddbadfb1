#include "game/enemy/ai/movers/follow_target_mover.h"

#include <algorithm>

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
  life = {.rotateAcceleration = StartRotateAcceleration, .destination = transform.Position()};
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
  life.age += engine::DeltaTime();
  if (!life.isMoving || !owner) return;
  const engine::Object* target = owner->LivingTarget();
  if (target && (FollowTime <= 0 || life.age < FollowTime))
    life.destination = engine::Vec2(target->transform.Position()) + TargetOffset;
  const float distance = (life.destination - engine::Vec2(transform.Position())).Length();
  if (enableRotation && distance > 0) Turn(distance);
  if (distance < StopDistance) return Stop();
  transform.SetPosition(transform.Position() + engine::Vec3(transform.Up() * (moveSpeed * engine::DeltaTime())));
}

void FollowTargetMover::Turn(float distance) {
  if (life.rotateAcceleration < MaxRotationAcceleration) {
    if (life.sinceGrowth * moveSpeed < 1) {
      life.sinceGrowth += engine::DeltaTime();
    } else {
      life.sinceGrowth = 0;
      life.rotateAcceleration += RotateAcceleration;
    }
  }
  const float most = std::abs(life.rotateAcceleration * 90 * moveSpeed * engine::DeltaTime() / distance);
  transform.SetAngle(transform.Angle() + std::clamp(Helper::TurnTo(transform, life.destination), -most, most));
}

}  // namespace ZD
