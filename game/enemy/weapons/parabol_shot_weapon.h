// Lobs its bullet over what stands in the way, to somewhere near the target.
#pragma once

#include "engine/physics/layers.h"
#include "engine/time/curve.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class ParabolShotWeapon : public Weapon {
 public:
  engine::LayerMask LayersIgnor;  // where nothing may land
  engine::Curve animationCurve;
  float powerUnit = 0.3f;                // height for each unit of the way
  float OffSetX = 1.1f, OffSetY = 1.1f;  // how far it may miss
  float OffSetDistanceTarget = 1;        // beyond the target

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
