// Towers that are fired, and unfold where they stop.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

class StaticEnemy;

// However it ends, a tower stands there. The rope press counts those that it has sown.
class TowerBullet : public Bullet {
 public:
  engine::Ref<StaticEnemy> EnemyPrefab;
  engine::Event<> OnDespawn;
  float radiusImpactPlayer = 0.5f;  // so near to its target it strikes without a touch

  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
};

// A fan of them, one after another, each with a range of its own.
class TowerNWaveSkill : public GunWeapon {
 public:
  bool UseParentRotation = true;
  int numWay = 0;
  float angleBetweenBullet = 20, timeBetweenBullet = 0;
  float randomMaxDistanceMinus = 4;  // the shortest range; MaxDistance is the longest

  using Weapon::Attack;
  void Attack() override { Run(FireFan()); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine FireFan();
};

}  // namespace ZD
