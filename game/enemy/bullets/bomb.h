// Falls down the screen onto a point, where its shadow grows. It hurts only who stands there when it comes down.
#pragma once

#include "game/enemy/bullets/enemy_bullet.h"

namespace engine {
class Sound;
}

namespace ZD {

class Bomb : public EnemyBullet {
 public:
  engine::Ref<engine::Object> ShadowPrefab, DestroyedMarkPrefab;
  engine::Vec3 ShadowOffset;
  float EnableColliderDistance = 0.4f;  // this near above the ground it touches
  float DeltaScale = 0;                 // larger at the end
  engine::Asset<engine::Sound> soundAttack;

  float speed = 2;  // units a second
  void SetDestination(const engine::Vec3& position);
  virtual void Explode() { Despawn(); }

  void Hit(GameUnit& unit) override { Bullet::Hit(unit); }  // whoever it is
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void TouchWhenLow();
  engine::LifeRef<engine::Object> shadow;
  float destinationY = 0;
};

}  // namespace ZD
