// Bombs that fall down the screen onto a point, where their shadow grows.
#pragma once

#include "engine/audio/sound.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/zones/mark.h"
#include "game/units/game_unit.h"

namespace ZD {

// What they share.
struct BombFall {
  engine::Ref<engine::Object> ShadowPrefab, DestroyedMarkPrefab;
  engine::Vec2 ShadowOffset;
  float EnableColliderDistance = 0.4f;  // this near above the ground it touches

  void Begin(engine::Vec2 ground, float seconds);
  bool IsLow(const engine::Transform& bomb) const { return bomb.Position().y - destinationY < EnableColliderDistance; }
  void LeaveMark(engine::Vec2 place) const;
  void Fields(engine::FieldList& f);

  Mark shadow;
  float destinationY = 0;
};

// It hurts only who stands there when it comes down. Who drops it says `bulletSpeed`, and may say `OwnerBase`.
class Bomb : public EnemyBullet {
 public:
  BombFall fall;
  float DeltaScale = 0;                         // larger at the end
  engine::Ref<engine::Object> fx, SmokeAnchor;  // a trail, and where that is kept
  engine::Asset<engine::Sound> soundAttack;

  void SetDestination(const engine::Vec3& position);
  virtual void Explode() { Despawn(); }

  void Hit(GameUnit& unit) override { Bullet::Hit(unit); }  // whoever it is
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void Sink();
};

// A unit, and a large one. When it lands, or the player touches it, it hurts its target if that is near, and dies.
class BombX : public GameUnit {
 public:
  using BombXEvent = engine::Event<BombX&>;

  BombFall fall{.EnableColliderDistance = -1};  // its collider is left alone at 0 and below
  float Damage = 100, DamageRadius = 1;
  float MoveSpeed = 3;
  bool UseScaleEffect = true;
  float ExtraStartScale = 0, ScalePerOneUnit = 0.1f;  // larger at the end, and smaller for each unit of its fall
  BombXEvent OnExplode;

  void Go(const engine::Vec3& position);
  virtual void AfterGo() {}
  virtual void TargetTakeDamage();
  virtual void Explode();

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
  void OnDisabled() override;
};

}  // namespace ZD
