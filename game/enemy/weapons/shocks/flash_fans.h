// Fans of lightning.
#pragma once

#include "game/enemy/weapons/patterns/n_way_simple.h"

namespace engine {
class Collider;
}  // namespace engine

namespace ZD {

class FlashControllerNew;

// Of FlashBullets, which it tells what to look through.
class NwaySimpleNewQuorr : public NWaySimple {
 public:
  std::vector<engine::Ref<engine::Collider>> ColliderSkip;

  Bullet& SpawnBullet(const engine::Vec3& position, float rotation, engine::Object* parent) override;

  void Fields(engine::FieldList& f) override;
};

// Of bolts that leap by their FlashAnimation, and hurt as their template says. Its own angle counts twice.
class TowerShotFlash : public NWaySimple {
 public:
  engine::Ref<FlashControllerNew> flashBulletPrefab;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 protected:
  bool FiresBullets() const override { return false; }
};

}  // namespace ZD
