/*
 * Turns its object towards a target frame by frame, no faster than its speed and, if wanted, only
 * within a sector. WantedAngle works out the goal and OnFrame takes one step to it.
 */
#include "game/enemy/ai/movers/aiming.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<Aiming> registered;

void Aiming::Fields(engine::FieldList& f) {
  f("Agent", Agent)("UseCustomSpeed", UseCustomSpeed)("Speed", Speed)("target", target)("UseLimit", UseLimit);
  f("StartAngle", StartAngle)("Angle", Angle)("OffsetRotation", OffsetRotation)("parent", parent)("UseLocal", UseLocal);
}

void Aiming::OnStarted() {
  if (!Agent) Agent = object.GetInParents<GameUnit>();
  const auto* enemy = dynamic_cast<Enemy*>(Agent.Get());
  // Only an enemy lends its own speed; with another unit the field's value stays.
  if (enemy && !UseCustomSpeed) Speed = enemy->RotateSpeed;
}

float Aiming::WantedAngle(const engine::Object& aimed) const {
  // Angles are counted from the parent's up direction, or from the world's without a parent.
  const float zero = (parent ? parent->transform.Angle() : 0) + 90;
  float angle = engine::AngleBetween(zero, engine::AngleOf(aimed.transform.Position() - transform.Position()));
  if (!UseLimit) return angle + OffsetRotation;
  const float end = StartAngle + std::max(Angle, 0.0f);
  // With StartAngle 90 and Angle 180 the sector ends at 270. An angle of -120 becomes 240 and lies
  // inside; -10 becomes 350 and is clamped to 270, not to 90.
  if (angle < 0 && angle + 360 < end + 180 - Angle / 2) angle += 360;  // the sector's end is the nearer edge
  return std::clamp(angle, StartAngle, end) + OffsetRotation;
}

void Aiming::OnFrame() {
  // A target of its own goes before the agent's.
  const engine::Object* aimed = target ? target.Get() : Agent ? Agent->Target.Get() : nullptr;
  if (!aimed || (Agent && Agent->IsPausing)) return;
  const float now = UseLocal ? transform.LocalAngle() : transform.Angle(), most = std::abs(Speed) * engine::DeltaTime();
  // At speed 90 a frame of 0.02 seconds turns it by at most 1.8 degrees, and a smaller rest is
  // turned exactly, without overshooting.
  transform.Turn(std::clamp(engine::AngleBetween(now, WantedAngle(*aimed)), -most, most));
}

}  // namespace ZD
