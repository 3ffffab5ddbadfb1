// A rocket that turns to what it saw ahead when it was fired.
#pragma once

#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

class RocketLaucherBullet : public TankBullet {
 public:
  void Init(float damage, float speed) override;
  void Fields(engine::FieldList& f) override;

 private:
  GameUnit* FindTargert() const;
  float viewAngle = 70;     // of the cone ahead
  float rotateSpeed = 260;  // degrees a second
};

}  // namespace ZD
