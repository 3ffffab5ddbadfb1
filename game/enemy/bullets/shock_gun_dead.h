// What shock guns throw.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/bullets/hops.h"
#include "game/enemy/zones/ground_fire.h"

namespace engine {
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class ExplodeBombShockGun;

// The cell of a fallen shock gun. It bounces away from the vehicle, hurts nobody on its way, and bursts on all but the
// vehicle.
class ShockGunDead : public EnemyBullet {
 public:
  Hops hops;
  engine::Ref<engine::SpriteRenderer> MainBounceBullet;  // what is seen of it
  float TimeChoNo = 0;                                   // seconds from the last hop to the burst
  engine::Ref<engine::Object> FxExplode;
  float RadiusElectric = 1;
  engine::LayerMask layerDam;

  void SetPos() { ResetPos(3); }
  void ResetPos(float size);  // sets it off, so far
  void RotateBullet(engine::Vec2 target);
  void KnockOff() { hops.SlideAnew(); }
  void StopHops() { hops.KnockOff(); }  // it slides for as long as it still may
  void DespawnPublic();                 // it bursts where it is
  void AttackDame();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnEnter(engine::Collider& /*other*/) override {}

 private:
  engine::Routine Burst();

  struct Life {
    bool isAimed = false, checkPlayFx = false;  // it is on its way; its end has begun
  };
  Life life;
};

// On a ShockGunDead: walls knock it off its hops, and whom it can hurt makes it burst.
class DameEndShockGunFix : public engine::Component {
 public:
  engine::Ref<ShockGunDead> control;
  engine::LayerMask TakeOutLayer;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { check = false; }
  void OnEnter(engine::Collider& other) override;

 private:
  bool check = false;  // it has burst
};

// Beside a bullet: where that ends, it hurts all around who aren't behind a wall.
class ShockGunAOE : public engine::Component {
 public:
  engine::Ref<Bullet> bullet;              // on its object unless said
  engine::Ref<engine::Object> TargetDame;  // the middle of the burst
  float Radius = 2, PlayerDamageRatio = 1;
  engine::LayerMask ObstacleLayers, DamageableLayers;

  // The field of sparks that Explosion leaves, for an event to call.
  engine::Ref<ExplodeBombShockGun> EffectPrefab;
  engine::Vec2 Offset;
  float DamageFire = 100;
  GroundFire fire;

  void SetDamage(float damage) { DamageFire = damage; }
  void Explosion();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void Blast();
};

}  // namespace ZD
