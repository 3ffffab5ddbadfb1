// Its sparks jump from enemy to enemy.
#pragma once

#include "game/vehicle/bullets/zigzag_bullet.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

class ZigZagWeapon : public TankWeapon {
 public:
  bool canCritDamageAllJump = false;

  void UpdateStatsWeapon(const std::string& dataWeapon) override;

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;

 private:
  float maxBulletJumpRange = 3, speedBulletJump = 12, percentIncreaseSpeed = 0;
};

}  // namespace ZD
