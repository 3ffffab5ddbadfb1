// Bursts where it strikes.
#pragma once

#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

class BazokaBullet : public TankBullet {
 public:
  float percentDamageBonus = 0, percentRangeBonus = 0;  // of this shot's blast

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  void PlayFx(const engine::Collider& struck) override;

 private:
  float percentDamage = 0.5f;  // of its damage, for all others near by
};

}  // namespace ZD
