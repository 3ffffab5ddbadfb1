#include "game/vehicle/bullets/base_bullet.h"

#include "engine/physics/collider.h"
#include "game/battle/effects/base_effect.h"
#include "game/core/pool/spawn.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BaseBullet> registered;

void BaseBullet::Fields(engine::FieldList& f) {
  f("IsThroughTarget", IsThroughTarget)("effectHit", effectHit)("maxDistance", maxDistance);
}

void BaseBullet::OnCreated() { collider2D = Get<engine::Collider>(); }

void BaseBullet::OnDisabled() {
  engine::BulletBase::OnDisabled();
  EventHitCollider.Clear();
}

void BaseBullet::Init(float damage, float speed) {
  Damage = damage;
  LimitDistance(transform.Position(), maxDistance);
  Launch({.speed = speed, .angle = transform.Angle()});
}

void BaseBullet::EnableCollider(bool on) { collider2D->SetEnabled(on); }

void BaseBullet::Despawn() { Utils::Despawn(object); }

// The sparks fly back.
BaseEffect* BaseBullet::ShowHit(const engine::Collider& struck) {
  if (!effectHit) return nullptr;
  const engine::Vec3 point = collider2D->ClosestPoint(struck.object.transform.Position());
  BaseEffect& effect = Utils::Spawn(*effectHit, point, transform.Angle() + 180);
  effect.Play(point);
  return &effect;
}

void BaseBullet::OnEnter(engine::Collider& other) {
  PlayFx(other);
  EventHitCollider.Raise();
  if (GameUnit* unit = GameUnit::Of(other)) unit->TakeDamage(Damage, true);
  if (!IsThroughTarget) Despawn();
}

}  // namespace ZD
