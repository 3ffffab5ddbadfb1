// A fixed tube whose shell gathers speed by a curve. It flies the way from the weapon to its muzzle.
#pragma once

#include "engine/time/curve.h"
#include "game/enemy/weapons/patterns/single_shot_weapon.h"

namespace ZD {

class BazookaV2Static : public SingleShotWeapon {
 public:
  engine::Curve animationCurveWave;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
