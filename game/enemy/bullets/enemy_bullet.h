// The ordinary bullet of enemies, and the base of nearly all others. It spares units that enemies can't hurt, and
// leaves its spark also on walls.
#pragma once

#include "game/enemy/bullets/bullet.h"

namespace ZD {

class EnemyBullet : public Bullet {
 public:
  engine::Ref<engine::Object> effectHit;  // where it strikes; its top looks back along the flight

  void ImpactObstacle(engine::Collider& obstacle) override;
  void PlayFx() override;
  void Hit(GameUnit& unit) override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
