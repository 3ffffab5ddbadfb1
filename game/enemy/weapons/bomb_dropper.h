// Drops bombs from fixed points, straight down the screen.
#pragma once

#include "engine/core/math.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class BombDropper : public Weapon {
 public:
  float Height = 3;  // that they fall
  engine::Ref<engine::Object> fxExplosion;
  std::vector<engine::Vec3> Positions;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
