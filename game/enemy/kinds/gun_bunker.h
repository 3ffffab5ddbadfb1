// A gun in a fixed place, sweeping for targets.
#pragma once

#include "game/units/dynamic_enemy.h"

namespace engine {
class Animator;
}

namespace ZD {

class GunBunker : public DynamicEnemy {
 public:
  // Its sweep, for its behaviour tree: how far to each side, degrees a second, seconds at the ends.
  float RotationAngle = 45, RotationSpeed = 180, RotationWait = 1;
  engine::Ref<engine::Animator> animator;

  // What it leaves behind: an explosion and a wreck, `offsetY` above its place.
  engine::Ref<engine::Object> fxExplosionDie, spriteDie;
  engine::Vec3 scaleExplosionDie{1, 1, 1}, scaleSpriteDie{1, 1, 1};
  float offsetY = 0;

  using DynamicEnemy::Attack;
  void Attack() override;
  void Die() override;
  void Fields(engine::FieldList& f) override;

 private:
  void Leave(const engine::Ref<engine::Object>& what, const engine::Vec3& scale);
};

}  // namespace ZD
