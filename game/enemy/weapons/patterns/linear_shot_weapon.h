// Moves its bullet by an ease, from the muzzle on along the line on which that lies.
#pragma once

#include "engine/time/curve.h"
#include "game/enemy/weapons/patterns/single_shot_weapon.h"

namespace ZD {

class LinearShotWeapon : public SingleShotWeapon {
 public:
  engine::Curve animationCurveWave;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
