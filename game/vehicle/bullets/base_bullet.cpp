/*
 * Carries a bullet from its launch to its return to the pool. Init stores damage and speed,
 * measures the range from the present place and launches; contacts arrive in OnEnter, which shows
 * the spark, raises the hit event, hurts the unit and then ends the flight unless the bullet goes
 * through. OnDisabled undoes what one flight changed, since the same object may fly again.
 */
#include "game/vehicle/bullets/base_bullet.h"

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/shows_hits.h"
#include "game/core/utils/walls.h"
#include "game/effects/base_effect.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BaseBullet> registered;
static const engine::Registered<PayloadBullet> registeredPayload;
static const engine::Registered<SubMachineGunBullet> registeredSubMachineGun;

void BaseBullet::Fields(engine::FieldList& f) {
  f("IsThroughTarget", IsThroughTarget)("effectHit", effectHit)("maxDistance", maxDistance);
}

void BaseBullet::OnCreated() {
  collider2D = Get<engine::Collider>();
  // Kept apart because ThroughBullet overwrites IsThroughTarget during a flight, and OnDisabled
  // has to find the template's value again.
  goesThroughByNature = IsThroughTarget;
}

void BaseBullet::OnDisabled() {
  engine::BulletBase::OnDisabled();
  EventHitCollider.Clear();
  IsThroughTarget = goesThroughByNature;
  colliderImpact = nullptr;
  pace = 1;
}

void BaseBullet::Despawn() { Utils::Despawn(object); }

// --- Its flight

void BaseBullet::Init(float damage, float speed) {
  Damage = damage;
  moveSpeed = speed;
  MeasureFrom(transform.Position(), maxDistance);
  Launch({.speed = speed * pace, .angle = transform.Angle()});
}

void BaseBullet::SetSpeed(float speed) {
  moveSpeed = speed;
  bulletSpeed = speed * pace;
}

void BaseBullet::SetPace(float times) {
  // The pace multiplies moveSpeed, which never contains it, so paces don't pile up: speed 10 flies
  // at 20 with pace 2, and at 30, not 60, with a later pace 3.
  pace = times;
  SetSpeed(moveSpeed);
}

void BaseBullet::SetMaxDistance(float distance) {
  maxDistance = distance;
  // Before the launch it is enough to store the range, as Init applies it; in flight the limit
  // must be renewed, still counted from the old start.
  if (IsShooting()) LimitDistance(startPosition, distance);
}

void BaseBullet::MeasureFrom(const engine::Vec3& start, float distance) {
  startPosition = start;
  LimitDistance(start, distance);
}

void BaseBullet::SteerTo(engine::Vec2 point, float rotateSpeed) {
  const engine::Vec2 way = (point - engine::Vec2(transform.Position())).Normalized();
  // Both vectors have length 1, so their cross product is the sine of the angle between them: full
  // speed at 90 degrees, half at 30. Its sign chooses the side.
  transform.Turn(rotateSpeed * transform.Up().Cross(way) * engine::DeltaTime());
}

void BaseBullet::TurnBack() {
  constexpr float LEAST = 0.01f;  // a range of 0 would be none
  // The way flown so far becomes the new range, so a bullet that turns 6 units out ends about
  // where it began.
  MeasureFrom(transform.Position(), std::max((transform.Position() - startPosition).Length(), LEAST));
  transform.Turn(180);
}

// --- What it touches

void BaseBullet::EnableCollider(bool on) { collider2D->SetEnabled(on); }

bool BaseBullet::IsHazard(const engine::Collider& other) { return other.object.HasTag(Constant::TAG_DAMAGE_OBSTACLE); }
bool BaseBullet::IsCover(const engine::Collider& other) { return other.object.HasTag(Constant::TAG_OBSTACLE_COVER); }

BaseBullet::EStruck BaseBullet::KindOfContact(const engine::Collider& other) {
  // The layer is asked before the tags, so a wall with a hazard's tag still counts as a wall.
  if (Walls().Has(other.object.Layer())) return EStruck::Wall;
  if (IsHazard(other)) return EStruck::Hazard;
  return IsCover(other) ? EStruck::Cover : EStruck::Target;
}

engine::Vec2 BaseBullet::ImpactPoint(const engine::Collider& struck) const {
  return collider2D->ClosestPoint(struck.transform.Position());
}

// The sparks fly back.
BaseEffect* BaseBullet::ShowHit(engine::Vec2 point) {
  if (!effectHit || !ShowsHits()) return nullptr;
  BaseEffect& effect = Utils::Spawn(*effectHit, point, transform.Angle() + 180);
  effect.Play(point);
  return &effect;
}

void BaseBullet::EndUnlessThrough() {
  if (!IsThroughTarget) Despawn();
}

void BaseBullet::OnEnter(engine::Collider& other) {
  PlayFx(ImpactPoint(other));
  ExcuteHitCollider();
  if (GameUnit* unit = GameUnit::Of(other)) unit->TakeDamage(Damage, true);
  EndUnlessThrough();
}

void SubMachineGunBullet::OnEnter(engine::Collider& other) {
  if (IsHazard(other)) return;
  if (!IsCover(other)) return BaseBullet::OnEnter(other);
  // A cover gets the spark and can end the flight, but there is no hit event and no damage.
  PlayFx(ImpactPoint(other));
  EndUnlessThrough();
}

}  // namespace ZD
