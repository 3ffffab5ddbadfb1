#include "game/enemy/bullets/bullet.h"

#include <utility>

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<Bullet> registered;

void Bullet::Fields(engine::FieldList& f) {
  f("OnImpact", OnImpact)("OnMaxDistance", OnMaxDistance)("OnDestroyUE", OnDestroyUE);
  f("damage", damage)("collider", collider)("canDespawn", canDespawn)("canImpactObstacle", canImpactObstacle);
  f("Despawn", &Bullet::Despawn);
}

void Bullet::OnCreated() {
  if (!collider) collider = Get<engine::Collider>();
}

void Bullet::OnDisabled() {
  engine::BulletBase::OnDisabled();
  OnDestroy = {};
  OnMaxDistanceReached = {};
  target = nullptr;
}

void Bullet::Setup(Weapon& firedBy, float maxDistance, const engine::Vec3& startPosition) {
  if (maxDistance > 0) LimitDistance(startPosition, maxDistance);
  weapon = firedBy;
}

void Bullet::OnFar() {
  OnMaxDistance.Raise();
  std::exchange(OnMaxDistanceReached, {})(*this);
  Despawn();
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
  if (!unit.IsAlive()) return;
  PositionImpact = collider->ClosestPoint(unit.transform.Position());
  unit.TakeDamage(damage, Shooter());
}

GameUnit* Bullet::Shooter() const {
  if (OwnerBase) return OwnerBase.Get();
  return weapon ? weapon->Owner.Get() : nullptr;
}

void Bullet::Despawn() {
  OnDestroyUE.Raise();
  std::exchange(OnDestroy, {})(*this);
  Utils::Despawn(object);
}

}  // namespace ZD
