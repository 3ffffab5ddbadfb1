// Turns round at a wall. Once the vehicle knows how, it also cuts through all units and comes back from the end of its
// way; after its first cut it is blunter.
#pragma once

#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

class SawBladGunBullet : public TankBullet {
 public:
  void SetSource(BaseTank& vehicle) override;
  void HitUnit(const engine::Collider& struck) override;
  void ComeBackStartPosition();

  void OnDisabled() override;
  void OnFar() override;

 protected:
  void AfterTarget() override;
  void AfterObstacle() override;
  float Sharpness() const override;
  bool TakesStrikes(const GameUnit& unit) const override;
  void Execute_PiercingShot(const BulletStats& stats, float& damage) override;
  void Hurt(GameUnit& unit, float damage) override;

 private:
  struct Way {
    bool canBulletComeback = false;
    bool isComingStartPos = false;
    bool isReduceDamage = false;  // it has cut before
  };
  Way way;
};

}  // namespace ZD
