// A cluster of bullets at once, each with a direction, speed and place of its own.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/weapons/patterns/single_shot_weapon.h"

namespace ZD {

// How the bullets of a cluster differ.
struct BulletCluster {
  int SplitToNum = 5;
  bool SplitRandomNum = false;  // some more or less
  int SplitRandomNumMin = -1, SplitRandomNumMax = 1;
  bool ChildBulletRandomRotation = true, ChildBulletUnifyRotation = false;  // by chance, or in even steps
  float ChildBulletRotationMin = -30, ChildBulletRotationMax = 30;
  bool ChildBulletRandomSpeed = true;
  float ChildBulletRandomSpeedMin = -1, ChildBulletRandomSpeedMax = 1;
  bool ChildBulletRandomPosition = false;
  float ChildBulletRandomRadius = 0.5f;
  bool ChildBulletCanImpactObstacle = true;

  struct Child {
    engine::Vec2 offset;
    float turn = 0, speed = 0;  // more than the weapon's
  };
  std::vector<Child> Draw() const;
  void Fields(engine::FieldList& f);
};

// What a bullet breaks up into.
struct BulletPieces {
  BulletCluster cluster;
  engine::Ref<engine::Object> ChildBulletPrefab;
  float ChildBulletDamageMultiplier = 1, ChildBulletSpeedMultiplier = 1;  // of the bullet's
  float ChildBulletMaxDistance = 0;

  Bullet& Send(const Bullet& broken, const BulletCluster::Child& piece, float turn = 0) const;
  void Fields(engine::FieldList& f);
};

class SpreadRandomWeapon : public GunWeapon {
 public:
  BulletCluster cluster{.SplitRandomNumMin = 0, .ChildBulletUnifyRotation = true};

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

// Fires one bullet, which breaks up into a cluster on its way.
class SplittingBulletWeapon : public SingleShotWeapon {
 public:
  BulletPieces pieces;
  float TimeToSplit = 1;
  engine::Ref<engine::Object> FxOnSplit;
  engine::Vec2 FxOnSplitOffset;
  engine::Vec3 FxOnSplitScale{1, 1, 1};

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine SplitLater(engine::LifeRef<Bullet> parent);
  void Split(Bullet& parent);
};

}  // namespace ZD
