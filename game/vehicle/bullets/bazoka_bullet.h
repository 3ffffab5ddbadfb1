// Bursts where it strikes. Its hit effect is a HItBazokaEffect, which hurts only when the bullet carries stats.
#pragma once

#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

class BazokaBullet : public TankBullet {
 public:
  // Each for one flight.
  void UpdateValueBonus(float damage, float range);  // 0.2 makes the blast a fifth harder, or wider
  void UpdateValuePercentDamageExpolision(float share) { blast.percentDamage = share; }
  void CanPlayFxMaxDistance(bool on) { blast.canPlayFxMaxdistance = on; }  // it also bursts at the end of its range

  void PlayFx(engine::Vec2 point) override;
  void OnFar() override;
  void OnDisabled() override;

 private:
  struct Blast {
    float percentDamage = 0;  // of the bullet's damage, besides what its stats say
    float percentDamageBonus = 0, percentRangeBonus = 0;
    bool canPlayFxMaxdistance = false;
  };
  Blast blast;
};

}  // namespace ZD
