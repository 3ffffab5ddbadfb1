// Its sparks jump from enemy to enemy, as often as the vehicle's equipment lets them.
#pragma once

#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

class ZigZagWeapon : public TankWeapon {
 public:
  void SetSubstatsZigZag_CritDamage_AllJump() { canCritDamageAllJump = true; }
  void UpdateStatsWeapon(const std::string& dataWeapon) override;

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;

 private:
  float maxBulletJumpRange = 0, speedBulletJump = 0, percentIncreaseSpeed = 0;
  bool canCritDamageAllJump = false;
};

}  // namespace ZD
