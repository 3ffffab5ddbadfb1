/*
 * Moves a bomb to a given height by tween, with its collider off until it is near the ground,
 * while a shadow fades in over the same time. SetDestination starts it all: its steps lead to
 * TouchWhenLow and its end to Explode, which by default goes on to Despawn with the sound and the
 * mark. OnDisabled gives the shadow back.
 */
#include "game/enemy/bullets/bomb.h"

#include "engine/audio/sound.h"
#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<Bomb> registered;

static constexpr float SMALLER_PER_UNIT = 0.1f;  // of the way down

void Bomb::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("ShadowPrefab", ShadowPrefab)("DestroyedMarkPrefab", DestroyedMarkPrefab)("ShadowOffset", ShadowOffset);
  f("EnableColliderDistance", EnableColliderDistance)("DeltaScale", DeltaScale)("soundAttack", soundAttack);
  f("Explode", &Bomb::Explode);
}

void Bomb::SetDestination(const engine::Vec3& position) {
  destinationY = position.y;
  // From y = 8 to y = 2 at speed 2 the fall takes 3 seconds, and the fade and the scaling share
  // that time. Speed must therefore be set before this call, and not to zero.
  const float height = std::abs(transform.Position().y - destinationY), time = height / speed;
  if (ShadowPrefab) {
    if (!shadow) shadow = Utils::Spawn(*ShadowPrefab, engine::Vec2(position + ShadowOffset));
    if (auto* sprite = shadow->GetInChildren<engine::SpriteRenderer>()) {
      sprite->color.a = 0;
      engine::FadeTo(*sprite, 1, time).Ease(engine::EEase::Linear);
    }
  }
  collider->SetEnabled(false);
  engine::MoveYTo(transform, destinationY, time)
      .Ease(engine::EEase::Linear)
      .OnStep({this, [this] { TouchWhenLow(); }})
      .OnComplete({this, [this] { Explode(); }});
  transform.SetScale(1);
  // A fall of 6 units with a DeltaScale of 0.5 ends at 1 + 0.5 - 0.6 = 0.9.
  engine::ScaleTo(transform, 1 + DeltaScale - SMALLER_PER_UNIT * height, time).Ease(engine::EEase::Linear);
}

void Bomb::TouchWhenLow() {
  if (!collider->IsEnabled() && transform.Position().y - destinationY < EnableColliderDistance)
    collider->SetEnabled(true);
}

void Bomb::Despawn() {
  engine::PlayOnce(soundAttack);
  if (DestroyedMarkPrefab) Utils::Spawn(*DestroyedMarkPrefab, transform.Position());
  EnemyBullet::Despawn();
}

void Bomb::OnDisabled() {
  EnemyBullet::OnDisabled();
  Utils::Despawn(shadow.Get());
  shadow = nullptr;
}

}  // namespace ZD
