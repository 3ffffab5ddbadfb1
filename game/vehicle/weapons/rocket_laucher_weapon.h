// A turret's launcher: it is told where its next rocket is to go.
#pragma once

#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

class GameUnit;

class RocketLaucherWeapon : public BaseWeapon {
 public:
  void SetDestination(engine::Vec2 point);
  void SetDestination(GameUnit& unit);

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;

 private:
  engine::LifeRef<GameUnit> target;
  engine::Vec2 destination;
};

}  // namespace ZD
