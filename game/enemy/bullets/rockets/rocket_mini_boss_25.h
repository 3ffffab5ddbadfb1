// Flies the path that it is given, and can split into six small ones that loop out and back.
#pragma once

#include "game/enemy/bullets/rockets/steered_rockets.h"

namespace ZD {

class RocketMiniBoss25 : public Boss24Rocket {
 public:
  engine::Ref<Boss24Rocket> miniRocket;
  engine::Curve rocketCurve;  // of the small ones, as are reach and speed below
  float distaceShootMin = 2, distaceShootMax = 4;
  float bulletSpeedMin = 4, bulletSpeedMax = 6;

  void SpawnRoket();

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
