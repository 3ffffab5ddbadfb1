// Fires one bullet, or a short line of them, the way that its skill looks; or one at an object that it is told.
#pragma once

#include "game/enemy/weapons/weapon.h"

namespace ZD {

class SingleProjectile : public Weapon {
 public:
  SingleProjectile() { bulletCount = 1; }
  float distanceBetweenBullet = 0;

  void Attack() override;
  void Attack(engine::Object& target) override;

  void Fields(engine::FieldList& f) override;

 private:
  const engine::Transform& Holder() const { return parentTranform ? parentTranform->transform : transform; }
  void Fire(Bullet& bullet, float heading);
};

}  // namespace ZD
