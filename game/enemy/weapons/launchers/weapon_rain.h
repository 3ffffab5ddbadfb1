// Lets bullets fall from above onto places around the target, each announced for as long as it falls. What
// happens there is the bullet's own matter.
#pragma once

#include "engine/core/math.h"
#include "engine/time/curve.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class WeaponRain : public Weapon {
 public:
  engine::Vec3 offset;  // from the target, as that is turned
  float distance = 12;  // that they fall
  float fallTime = 0;   // for a gun of a rack; at 0 their speed says how long it takes
  int numBullet = 2;
  bool isRandomPosition = false;
  float radiusMin = 1, radiusMax = 2;
  engine::Ref<engine::Object> prefabAttackWarning;
  bool isCustomSpeedAnimWarning = false;  // it is shown, and plays as long as the fall
  engine::Curve animationCurve;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  void Drop();
};

}  // namespace ZD
