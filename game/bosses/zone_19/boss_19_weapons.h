// What the great plane sends out: fire bombs, and small planes.
#pragma once

#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/enemy/weapons/patterns/single_shot_weapon.h"

namespace engine {
class CircleCollider;
class Collider;
}  // namespace engine

namespace ZD {

class CommonFXAction;

// A circle of flames. It hurts the vehicle while who lit it lives.
class Boss19FireZone : public engine::Component {
 public:
  engine::Ref<engine::CircleCollider> damageCollider;
  std::vector<engine::Ref<engine::Object>> fireEffect;

  void SetUp(GameUnit* owner, float timeAlive, float damage, float interval, float fireDistance, float damageRadius);

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(Burn()); }
  void OnFrame() override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnDisabled() override { fire = {}; }

 private:
  engine::Routine Burn();

  struct Fire {
    engine::Ref<GameUnit> Owner, target;
    float timeAlive = 0, damage = 0, damageInterval = 0, fireDistance = 0, damageRadius = 0, timer = 0;
  };
  Fire fire;
};

// Its bomb bursts where its reach ends, and sets the ground on fire.
class Boss19BigBombWeapon : public SingleShotWeapon {
 public:
  engine::Ref<Boss19FireZone> fireZonePrefabs;
  float buringTime = 5, fireDamageMultiplier = 0.5f, fireInterval = 0.1f;
  float exploseRadius = 0, fireRadius = 2, fireDistance = 0.3f;

  using Weapon::Attack;
  void Attack() override;
  Bullet& SpawnBullet(const engine::Vec3& position, float rotation = 0, engine::Object* parent = nullptr) override;

  void Fields(engine::FieldList& f) override;

 private:
  void CallFire(const Bullet& bomb);
};

// On a small plane whose nose points along +x. Shot sends it to its station, where it fires rings until it must dive.
class Boss19MiniPlane : public Weapon {
 public:
  engine::Ref<engine::Collider> hitCollider;  // off while it is docked
  engine::Ref<CommonFXAction> fxAction;       // its crash
  engine::Ref<Bullet> rocketPrefabs;
  float moveSpeed = 3, flyDownSpeed = 5;
  engine::Curve moveCurve, flyDownCurve;
  float OffsetRotation = 0;  // from its top to its nose
  float rotateSpeed = 180, frontFlyDistance = 5;
  int dirNumb = 8;
  float attack1Interval = 1.5f, attack2Interval = 0.2f;
  float wingAngleOffset = 30, rocketAngleOffset = 0;

  void SetUp(GameUnit& owner, const engine::Vec3& endPos, float ringDamage, float ringSpeed, float rocketDamage,
             float rocketSpeed);
  using Weapon::Attack;
  void Attack() override;
  void FlyDown();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  engine::Routine Hover();
  engine::Routine FireFromWings(float flyDownAngle);
  void Attack1();
  void ShotRocket(float heading);
  void Crash();

  struct Sortie {
    engine::Vec3 endPos;
    float attack1BulletDamage = 0, attack1BulletSpeed = 0, attack2BulletDamage = 0, attack2BulletSpeed = 0;
    bool aiming = false;
  };
  Sortie sortie;
};

}  // namespace ZD
