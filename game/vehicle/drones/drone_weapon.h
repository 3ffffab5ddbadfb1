// Guns of drones. They hit with the drone's strength as far as the vehicle's reach, and their bullets are DroneBullets.
#pragma once

#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

class DroneShip;

class DroneWeapon : public BaseWeapon {
 public:
  virtual void Init(float bulletSpeed, DroneShip& drone);
  virtual void UpdateStatsWeapon(const std::string& /*dataDrones*/) {}  // more numbers of its own, as a brace text

  float Damage() const override;
  void Attack() override;

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;
  void CopyBulletStats(BaseBullet& bullet) override;
  engine::Ref<DroneShip> cachedDrone;
};

class DroneBazokaWeapon : public DroneWeapon {};

// Three small bullets in place of one.
class DroneMachineGunWeapon : public DroneWeapon {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  void CreateBullet_Front(float damage) override;
  void CreateBullet_Diagonal(float angle, float damage) override;

 private:
  static constexpr int FAN = 3;
  float angleBetweenBullet = 1;
};

}  // namespace ZD
