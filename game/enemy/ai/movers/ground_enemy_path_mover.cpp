/*
 * Moves by the base's GoBy, with one curve for Go and one for Chase, and turns the owner a little
 * in each frame. The moving flag decides on the turning: Chase clears it, so OnFrame leaves the
 * angle alone.
 */
#include "game/enemy/ai/movers/ground_enemy_path_mover.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "game/core/utils/turning.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<GroundEnemyPathMover> registered;

void GroundEnemyPathMover::Fields(engine::FieldList& f) {
  PathMover::Fields(f);
  f("smoothMode", smoothMode)("chasehMode", chasehMode)("IsFacingTarget", IsFacingTarget);
}

void GroundEnemyPathMover::Go(const engine::Vec3& position) {
  SetMoving(true);
  GoBy(position, smoothMode);
}

void GroundEnemyPathMover::Chase(const engine::Vec3& position) {
  SetMoving(false);
  GoBy(position, chasehMode);
}

void GroundEnemyPathMover::OnFrame() {
  if (!FollowPath || !IsMoving()) return;
  owner->IsRotating = true;
  const engine::Vec3 aim = IsFacingTarget && owner->Target ? owner->Target->transform.Position() : ToPosition;
  engine::Transform& turned = owner->transform;
  // At rotationSpeed 400 and 1/60 second this is about 0.15 of the angle left. The clamp keeps a
  // long frame from overshooting.
  const float share = std::clamp(rotationSpeed * engine::DeltaTime() / 45, 0.0f, 1.0f);
  turned.SetAngle(turned.Angle() + Helper::TurnTo(turned, aim) * share);
}

}  // namespace ZD
