// A missile that swings round to a point, or after its target, the more sharply the nearer it is.
#pragma once

#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

class RocketHeavyHelicopter : public EnemyBullet {
 public:
  bool NeedUpdateTarget = false;  // it follows the target
  float RotationSpeed = 0;
  engine::Ref<engine::Object> FX, SmokeAnchor;  // the trail, and the tail that it comes from
  engine::Callback<> OnDestroyCallback;         // of who launched it

  void SetDestination(const engine::Vec3& point) { destination = point; }
  void Init();
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnStep() override;
  void OnDisabled() override;

 private:
  engine::Vec3 destination;
  engine::LifeRef<engine::Object> smoke;
};

}  // namespace ZD
