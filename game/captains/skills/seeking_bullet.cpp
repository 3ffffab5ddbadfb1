/*
 * Steers a bullet to a point and ends it on arrival, on striking a unit, or when its time is up.
 * Init sets the deadline; a derived class then calls MoveToTarget and EndIfThere each frame.
 */
#include "game/captains/skills/seeking_bullet.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "game/units/game_unit.h"

namespace ZD {

// One that turns too slowly for its speed would circle its point for ever.
static constexpr double LONGEST_FLIGHT = 8;

GameUnit* UnitStruckBySeeker(const engine::Collider& other) {
  // Hazards and cover give null, so seekers fly on through them.
  return BaseBullet::IsHazard(other) || BaseBullet::IsCover(other) ? nullptr : GameUnit::Of(other);
}

void SeekingBullet::Fields(engine::FieldList& f) {
  BaseBullet::Fields(f);
  f("distanceCheck", distanceCheck);
}

void SeekingBullet::Init(float damage, float speed) {
  SetMaxDistance(0);
  BaseBullet::Init(damage, speed);
  // Set after the base Init, anew for each flight.
  spentAt = engine::GameTime() + LONGEST_FLIGHT;
}

void SeekingBullet::MoveToTarget(float turnSpeed) {
  const float wanted = engine::AngleOf(targetPosition - engine::Vec2(transform.Position())) - 90;
  // The cap at 1 keeps a long frame from turning past the point.
  transform.Turn(engine::AngleBetween(transform.Angle(), wanted) * std::min(turnSpeed * engine::DeltaTime(), 1.0f));
}

void SeekingBullet::EndIfThere() {
  const engine::Vec2 here = transform.Position();
  if ((targetPosition - here).Length() >= distanceCheck && engine::GameTime() < spentAt) return;
  PlayFx(here);
  Despawn();
}

void SeekingBullet::OnEnter(engine::Collider& other) {
  GameUnit* unit = UnitStruckBySeeker(other);
  if (!unit) return;
  const engine::Vec2 point = ImpactPoint(other);
  // Damage comes before PlayFx, which a derived class may extend with a blast.
  unit->TakeDamage(Damage, true);
  PlayFx(point);
  Despawn();
}

}  // namespace ZD
