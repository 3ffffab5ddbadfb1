// Drops bombs from fixed points, straight down the screen.
#pragma once

#include <vector>

#include "game/enemy/weapons/throws/throw_weapon.h"

namespace ZD {

class BombDropper : public ThrowWeapon {
 public:
  float Height = 3;  // that they fall
  engine::Ref<engine::Object> fxExplosion;
  std::vector<engine::Vec3> Positions;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  void Drop(engine::Vec2 start);
};

}  // namespace ZD
