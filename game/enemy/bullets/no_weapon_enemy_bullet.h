// A bullet that a skill fires without a weapon. It hurts whoever it touches.
#pragma once

#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

class NoWeaponEnemyBullet : public EnemyBullet {
 public:
  using Bullet::Setup;
  virtual void Setup(GameUnit* owner, float maxDistance, const engine::Vec3& startPosition, float bulletDamage,
                     float speed);
  void Hit(GameUnit& unit) override { Bullet::Hit(unit); }
};

}  // namespace ZD
