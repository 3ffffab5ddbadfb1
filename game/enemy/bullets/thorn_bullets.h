// What plants send along the ground, and thorns that weave.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

// A spike that breaks out of the ground and pricks the vehicle once, for a moment. Then it wilts.
class GroundAttack : public EnemyBullet {
 public:
  engine::Ref<engine::Collider> colliderDame;
  float timeDespawn = 7;  // that it stands harmless

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(Live()); }
  void OnEnter(engine::Collider& other) override;

 protected:
  virtual float HarmfulTime() const { return 1; }

 private:
  engine::Routine Live();
};

class BulletThornB23 : public GroundAttack {
 protected:
  float HarmfulTime() const override { return 1.3f; }
};

// Flies unseen, and plants spikes behind itself.
class BulletGroundParent : public EnemyBullet {
 public:
  engine::Ref<GroundAttack> miniBullet;
  float startDelay = 0, spawnInterval = 0;

  void Go() { Run(Plant()); }
  bool IsSeen() const override { return false; }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Plant();
};

// Goes straight and unseen, and leads a bullet on a wave beside itself. Neither outlives the other.
class BulletThornGate : public EnemyBullet {
 public:
  engine::Ref<EnemyBullet> childBulletPrefabs;
  float sinStep = 2, sinDistance = 2;  // the wave's length, and its height once it has grown
  float directSpeed = 4;
  bool flip = false;         // it swings to the right first
  bool bulletCircle = true;  // else the bullet is turned away from the vehicle

  // One from the weapon's template, on its way from there.
  static void Send(Weapon& from, engine::Vec2 direction, float step, float height);
  void Init(engine::Vec2 way, float speed, float step, float height, float reach);
  bool IsSeen() const override { return false; }
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  engine::LifeRef<EnemyBullet> childBullet;
  engine::Vec2 direction, perpenDirection;
  float maxDistance = 0, currentDistance = 0;
  float sinDis = 0, stepUp = 0;  // the wave's height now, and what each frame adds
};

}  // namespace ZD
