// Shells that fly to a place and tell their launcher when they are there. One that hits something on its way does not.
#pragma once

#include "engine/audio/sound.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

// Straight there, at `bulletSpeed`.
class CannonBall : public EnemyBullet {
 public:
  float RotationSpeed = 0;                      // with which its nose comes round
  engine::Ref<engine::Object> fx, SmokeAnchor;  // a trail, and where that is kept
  engine::Ref<engine::Object> selfDestroyFx;    // at each touch
  engine::Asset<engine::Sound> soundExplosion;
  engine::Callback<engine::Vec2> OnDestroyCallback;  // with its destination

  virtual void SetWeapon(Weapon& firedBy);
  void SetDestination(engine::Vec2 position) { destination = position; }
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnFar() override {}

 protected:
  virtual engine::Vec2 BurstPlace() const { return destination; }
  void Burst();

 private:
  void ShowTouch();
  engine::Vec2 destination;
};

// It also bursts where its reach ends, tells where it is by then, and hurts whomever it touches.
class FireworkBullet : public CannonBall {
 public:
  void SetMaxDistace(float maxDistance);  // from where it appeared; none at 0
  void SetDirection(engine::Vec2 direction) { transform.SetUp(direction); }
  void Hit(GameUnit& unit) override { Bullet::Hit(unit); }

  void OnEnabled() override;
  void OnFrame() override;

 protected:
  engine::Vec2 BurstPlace() const override { return transform.Position(); }
};

// In an arc, which takes 1 / `bulletSpeed` seconds however far it goes.
class ParabolCannonBall : public EnemyBullet {
 public:
  engine::Ref<engine::Object> FxExplosion;  // at a touch
  float powerMultiplier = 1;                // of the arc's height
  engine::Callback<Bullet&> OnExplosionCallback;

  void Go(const engine::Vec3& destination);
  void PlayFx() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;
  void OnFar() override {}

 private:
  void Land();
};

}  // namespace ZD
