// A drone's gun and its bullets. They hit with the drone's strength as far as the vehicle's reach.
#pragma once

#include "game/vehicle/bullets/base_bullet.h"
#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

class DroneShip;

class DroneWeapon : public BaseWeapon {
 public:
  virtual void Init(float bulletSpeed, DroneShip& drone);
  float Damage() const override;
  void Attack() override;

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;
  void CopyBulletStats(BaseBullet& bullet) override;
  engine::Ref<DroneShip> cachedDrone;
};

class DroneBullet : public BaseBullet {
 public:
  engine::Ref<DroneShip> drone;  // whose effects it carries; none on the bullets of its fans
  void OnDisabled() override;
  void OnEnter(engine::Collider& other) override;
};

}  // namespace ZD
