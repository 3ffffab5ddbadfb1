// Turns round at the end of its way, or at a wall, and cuts through everything on both ways once the vehicle knows how.
// Those of drones always do.
#pragma once

#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

class SawBladGunBullet : public TankBullet {
 public:
  void Init(float damage, float speed) override;
  void OnDisabled() override;
  void OnFar() override;

 protected:
  void HitUnit(GameUnit& unit) override;
  void AfterHit(bool wasUnit) override;

 private:
  float ComeBackShare() const;  // of its damage, after the first hit; 0 while it can't come back
  bool CanComeBack() const { return ComeBackShare() > 0; }
  void ComeBackStartPosition();
  engine::Vec3 start;
  bool isComingStartPos = false, isReduceDamage = false;
};

}  // namespace ZD
