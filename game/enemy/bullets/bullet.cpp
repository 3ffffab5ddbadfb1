/*
 * Holds what bullets share: touch, damage, range and a single ending. OnEnter sorts a touch into
 * ImpactGameUnit or ImpactObstacle, OnFar deals with the end of the range through EndWay, and both
 * paths can lead to Despawn. Setup has to follow OnTaken, which wipes the way and the shooter.
 * Listeners may halt or end the bullet, so the range path looks at its state again after calling
 * them.
 */
#include "game/enemy/bullets/bullet.h"

#include <utility>

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<Bullet> registered;

void Bullet::Fields(engine::FieldList& f) {
  f("OnImpact", OnImpact)("OnMaxDistance", OnMaxDistance)("OnDestroyUE", OnDestroyUE);
  f("damage", damage)("range", range)("collider", collider);
  f("canDespawn", canDespawn)("canImpactObstacle", canImpactObstacle);
  f("Despawn", &Bullet::Despawn);
}

void Bullet::OnCreated() {
  if (!collider) collider = Get<engine::Collider>();
}

// Who fired it is forgotten only now: a touch that has ended it may still ask.
void Bullet::OnTaken(const engine::Component& /*original*/) {
  way = {};
  weapon = nullptr;
  OwnerBase = nullptr;
}

void Bullet::OnDisabled() {
  engine::BulletBase::OnDisabled();
  way.maxDistance = 0;
  OnDestroy = {};
  OnMaxDistanceReached = {};
  target = nullptr;
}

void Bullet::Setup(Weapon& firedBy, float maxDistance, const engine::Vec3& startPosition) {
  // A positive maxDistance wins, then a limit set earlier, then range. With a range of 8, passing
  // 0 gives 8, but keeps 5 if LimitDistance was called with 5 before.
  if (maxDistance > 0)
    LimitDistance(startPosition, maxDistance);
  else if (way.maxDistance <= 0)
    LimitDistance(startPosition, range);
  weapon = firedBy;
}

void Bullet::LimitDistance(const engine::Vec3& start, float distance) {
  way.startPos = start;
  way.maxDistance = distance;
  engine::BulletBase::LimitDistance(start, distance);
}

bool Bullet::Arrive() {
  // The listener is taken out before it runs, so it is called once, and a new one that it sets for
  // a further leg is kept.
  const engine::Callback<Bullet&> listener = std::exchange(OnMaxDistanceReached, {});
  listener(*this);
  return static_cast<bool>(listener);
}

void Bullet::Halt() {
  EndFlight();
  engine::KillTweens(object);
  way.maxDistance = 0;
  // Tells EndWay that a listener has stopped the bullet to go on living, as
  // BoomerangBullet::ActiveDPS does.
  way.hasHalted = true;
}

void Bullet::EndWay() {
  const engine::LifeRef<Bullet> life = this;
  Arrive();
  if (life && !way.hasHalted) Despawn();
}

void Bullet::OnFar() {
  const engine::LifeRef<Bullet> life = this;
  // Only a halt made by the listeners below may keep the bullet, not one from earlier in its
  // flight.
  way.hasHalted = false;
  OnMaxDistance.Raise();
  if (life) EndWay();
}

void Bullet::OnEnter(engine::Collider& other) {
  if (other.object.HasTag(Constant::TAG_DAMAGE_OBSTACLE)) return;
  OnImpact.Raise();
  PositionImpact = collider->ClosestPoint(other.object.transform.Position());
  if (GameUnit* unit = GameUnit::Of(other))
    ImpactGameUnit(*unit);
  else
    ImpactObstacle(other);
}

void Bullet::ImpactGameUnit(GameUnit& unit) {
  Hit(unit);
  PlayFx();
  Despawn();
}

void Bullet::ImpactObstacle(engine::Collider& /*obstacle*/) {
  if (canImpactObstacle) Despawn();
}

void Bullet::Hit(GameUnit& unit) {
  // A dead unit takes no damage, yet ImpactGameUnit still ends the bullet on it.
  if (!unit.IsAlive()) return;
  PositionImpact = collider->ClosestPoint(unit.transform.Position());
  unit.TakeDamage(damage, Shooter());
}

GameUnit* Bullet::Shooter() const {
  if (OwnerBase) return OwnerBase.Get();
  return weapon ? weapon->Owner.Get() : nullptr;
}

void Bullet::Despawn() {
  // The flag is set before the listeners run, so a Despawn that they call returns here and nothing
  // is raised twice. OnTaken clears it for the next use.
  if (std::exchange(way.isOver, true)) return;
  OnDestroyUE.Raise();
  std::exchange(OnDestroy, {})(*this);
  Utils::Despawn(object);
}

}  // namespace ZD
