// Guns of drones. They hit with the drone's strength as far as the vehicle's reach.
#pragma once

#include "game/vehicle/bullets/zigzag_bullet.h"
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
  engine::Ref<DroneShip> cachedDrone;
};

// Three small bullets in place of one.
class DroneMachineGunWeapon : public DroneWeapon {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  void CreateBullet_Front(float damage) override;

 private:
  float angleBetweenBullet = 1;
};

// Sparks that jump.
class DroneZigZagWeapon : public DroneWeapon {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;

 private:
  ZigzagBullet::Jumps jumps;
};

}  // namespace ZD
