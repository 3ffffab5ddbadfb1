// A bomb that its thrower carries along its arc and sets off where it lands. On the way it touches nothing.
#pragma once

#include "engine/core/layers.h"
#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

class BombThrowBullet : public BaseBullet {
 public:
  void SetDMG(float damage) { Damage = damage; }
  void Explode();

  void PlayFx(engine::Vec2 point) override;
  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider&) override {}

 private:
  float radiusTakeDmg = 1;
  engine::LayerMask layer;
  engine::Vec3 scaleFx{1, 1, 1};
  engine::Vec2 offsetFx;
};

}  // namespace ZD
