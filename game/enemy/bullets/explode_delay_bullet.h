// A grenade or mine: once it is down it counts, blinks, and bursts in rings.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/bullets/ring_damage.h"

namespace engine {
class Animator;
class Sound;
}  // namespace engine

namespace ZD {

class ExplodeDelayBullet : public EnemyBullet {
 public:
  engine::Event<> OnDrop, OnExplode;
  DamageRings DamageRadius;
  engine::LayerMask Layers;  // whom it hurts
  engine::Ref<engine::Object> fxExplosion, DestroyedMarkPrefab;
  float scaleFX = 1;
  engine::Vec2 fxExplosionOffset;
  float countDownTime = 5, alertTime = 1;         // it bursts at once without the first
  engine::Ref<engine::Animator> anim, animAlert;  // "Status": 1 while it counts, 2 at the end
  engine::Ref<engine::Object> gAlert;             // shown meanwhile
  engine::Asset<engine::Sound> soundExplosion;

  void DropToGround();
  void CollideDelay(float delay);  // nobody touches it before
  void SetCountDown(float value) { countDownTime = value; }
  void ExecuteFX();  // without the damage
  void Explode();

  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFar() override;

 private:
  engine::Routine Delay();
  void ShowStatus(float status);
};

}  // namespace ZD
