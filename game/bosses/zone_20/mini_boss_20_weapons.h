// What the Floor Polisher fires.
#pragma once

#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

// Bullets that slide out to all sides at once, as far as its MaxDistance.
class MiniBoss20_RandomBullet_weapon : public GunWeapon {
 public:
  int minBulletNumb = 15, maxBulletNumb = 20;
  engine::Curve tweenCurve;

  MiniBoss20_RandomBullet_weapon() { bulletSpeed = 6; }
  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

// Lies where it was dropped.
class MiniBoss20_BulletSkillSpawnBullet : public EnemyBullet {
 public:
  float timeDespawn = 3;

  void Go();

  void Fields(engine::FieldList& f) override;
};

// Drops those behind it as it flies.
class MiniBoss20_SpawnRocket : public EnemyBullet {
 public:
  engine::Ref<MiniBoss20_BulletSkillSpawnBullet> miniBullet;
  float startDelay = 0, spawnInterval = 0, miniBulletAliveTime = 0;
  float miniBulletDamageMultiple = 0.08f;  // of its own damage

  void Go() { Run(Drop()); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Drop();
};

// Fires one such rocket.
class MiniBoss20_SpawnBullet_weapon : public GunWeapon {
 public:
  bool useParentRotation = true;                                 // else its angle lies in the world
  float timeStartSpawn = 0.2f, spawnDelay = 2, timeDespawn = 2;  // the first drop, between two, and the life of each

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
