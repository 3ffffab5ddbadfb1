/*
 * Lets bombs fall straight down with a tween on y, as a bullet (Bomb) or as a unit (BombX). Both
 * share BombFall, which keeps the height of the ground, the shadow and the mark. SetDestination or
 * Go starts the fall and the shadow, the steps of the tween watch the height to switch the
 * collider, and its completion calls Explode. The shadow is hidden on disabling, however the bomb
 * ended.
 */
#include "game/enemy/bullets/explosives/bomb.h"

#include <cmath>

#include "engine/core/log.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"

namespace ZD {

static const engine::Registered<Bomb> registered;
static const engine::Registered<BombX> registeredUnit;

static constexpr float SMALLER_PER_UNIT = 0.1f;  // of the way down

void BombFall::Fields(engine::FieldList& f) {
  f("ShadowPrefab", ShadowPrefab)("DestroyedMarkPrefab", DestroyedMarkPrefab)("ShadowOffset", ShadowOffset);
  f("EnableColliderDistance", EnableColliderDistance);
}

// The shadow fades in over the same time as the fall, so it is at full strength just when the bomb
// lands.
void BombFall::Begin(engine::Vec2 ground, float seconds) {
  destinationY = ground.y;
  shadow = Mark(ShadowPrefab, ground + ShadowOffset);
  auto* sprite = shadow ? shadow.Get()->GetInChildren<engine::SpriteRenderer>() : nullptr;
  if (!sprite) return;
  sprite->color.a = 0;
  engine::FadeTo(*sprite, 1, seconds).Ease(engine::EEase::Linear);
}

void BombFall::LeaveMark(engine::Vec2 place) const {
  if (DestroyedMarkPrefab) Utils::Spawn(*DestroyedMarkPrefab, place);
}

void Bomb::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  fall.Fields(f);
  f("DeltaScale", DeltaScale)("fx", fx)("SmokeAnchor", SmokeAnchor)("soundAttack", soundAttack);
  f("Explode", &Bomb::Explode);
}

// Needs bulletSpeed set before, since the time is the height divided by it: 6 units at speed 3
// take 2 seconds. The collider stays off until Sink finds the bomb low enough, so it passes over
// whoever is higher up.
void Bomb::SetDestination(const engine::Vec3& position) {
  const float height = std::abs(transform.Position().y - position.y), time = height / bulletSpeed;
  fall.Begin(position, time);
  collider->SetEnabled(false);
  engine::MoveYTo(transform, position.y, time)
      .Ease(engine::EEase::Linear)
      .OnStep({this, [this] { Sink(); }})
      .OnComplete({this, [this] { Explode(); }});
  // A pooled bomb still has the size at which its last fall ended. From 1 it shrinks by a tenth
  // per unit: a fall of 5 with DeltaScale 0 ends at 0.5.
  transform.SetScale(1);
  engine::ScaleTo(transform, 1 + DeltaScale - SMALLER_PER_UNIT * height, time).Ease(engine::EEase::Linear);
}

void Bomb::Sink() {
  if (fx && SmokeAnchor) fx->transform.SetPosition(SmokeAnchor->transform.Position());
  if (fall.IsLow(transform)) collider->SetEnabled(true);
}

void Bomb::Despawn() {
  // A hit and the end of the fall can both ask for this; the second must not repeat the sound and
  // the mark.
  if (IsOver()) return;
  engine::PlayOnce(soundAttack);
  fall.LeaveMark(transform.Position());
  EnemyBullet::Despawn();
}

void Bomb::OnDisabled() {
  EnemyBullet::OnDisabled();
  fall.shadow.Hide();
}

void BombX::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  fall.Fields(f);
  f("Damage", Damage)("DamageRadius", DamageRadius)("MoveSpeed", MoveSpeed)("UseScaleEffect", UseScaleEffect);
  f("ExtraStartScale", ExtraStartScale)("ScalePerOneUnit", ScalePerOneUnit)("OnExplode", OnExplode);
}

void BombX::Go(const engine::Vec3& position) {
  const float height = transform.Position().y - position.y, time = height / MoveSpeed;
  // A goal level with the bomb or above it would give a fall of no or negative time, so it
  // explodes on the spot, without a shadow or AfterGo.
  if (height <= 0) {
    engine::LogError("Goto Position must be smaller than start Position");
    return Explode();
  }
  fall.Begin(position, time);
  engine::Tween falling = engine::MoveYTo(transform, position.y, time).Ease(engine::EEase::Linear);
  falling.OnComplete({this, [this] { Explode(); }});
  if (UseScaleEffect)
    engine::ScaleTo(transform, ExtraStartScale + 1 - height * ScalePerOneUnit, time).Ease(engine::EEase::Linear);
  if (fall.EnableColliderDistance > 0) {
    HitCollider2D->SetEnabled(false);
    falling.OnStep({this, [this] { HitCollider2D->SetEnabled(fall.IsLow(transform)); }});
  }
  AfterGo();
}

void BombX::OnEnter(engine::Collider& other) {
  if (other.object.HasTag(Constant::TAG_PLAYER)) Explode();
}

// A target exactly at DamageRadius is still hurt; a lost target or one without a GameUnit is
// passed over.
void BombX::TargetTakeDamage() {
  if (!Target || (Target->transform.Position() - transform.Position()).Length() > DamageRadius) return;
  if (auto* unit = Target->Get<GameUnit>()) unit->TakeDamage(Damage, true);
}

// Damage and OnExplode come before Die and Despawn, so listeners get the bomb while it is still in
// play.
void BombX::Explode() {
  TargetTakeDamage();
  OnExplode.Raise(*this);
  fall.LeaveMark(transform.Position());
  Die();
  Despawn();
}

void BombX::OnDisabled() {
  GameUnit::OnDisabled();
  fall.shadow.Hide();
}

}  // namespace ZD
