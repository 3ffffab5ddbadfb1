// Lightning that stands still and reaches out, as far as the first thing in its way. It strikes all that it touches of
// those whom the player's bullets hurt, but its own weapon's owner.
#pragma once

#include "engine/core/layers.h"
#include "game/enemy/bullets/hit_filter_bullets.h"

namespace engine {
class BoxCollider;
}  // namespace engine

namespace ZD {

class LightningFXRaylight;

class FlashBullet : public HitEnemyBullet {
 public:
  engine::Ref<LightningFXRaylight> prfFXLightning;
  engine::Ref<engine::Object> Tarrget;  // where it reaches to
  engine::Ref<engine::BoxCollider> SetupCollider;
  float TimeExist = 0.5f;
  float SizeOfTakeDame = 5, OffsetRandom = 0.5f;  // its reach, and up to so much more
  float WidthOfTakeDame = 1;
  float OffsetSkipWeapon = 1;             // from where it looks again when it has met its own weapon
  engine::LayerMask layer;                // what ends it
  engine::Ref<engine::Object> effectNew;  // where it strikes

  void SetupColliderWeapon(const std::vector<engine::Ref<engine::Collider>>& colliders) { WeaponColider = colliders; }

  void ImpactGameUnit(GameUnit& unit) override;
  void ImpactObstacle(engine::Collider& obstacle) override;
  void PlayFx() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnEnter(engine::Collider& other) override;
  void OnDisabled() override;

 private:
  void Measure(engine::Vec2 direction);
  void Draw(engine::Vec2 direction);
  engine::Routine Expire();
  void PlayFxNew();

  std::vector<engine::Ref<engine::Collider>> WeaponColider;
  struct Flash {
    engine::LifeRef<LightningFXRaylight> fxLightning;
    engine::Vec2 hitPointCollider, VectorFx;  // where it ends; what it touched last
    bool checkCollider = false;               // something is in its way
    float randomOff = 0;
  };
  Flash flash;
};

}  // namespace ZD
