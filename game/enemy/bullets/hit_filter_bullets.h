// Bullets that hurt others than an enemy's bullet does.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

// Hurts only whom the player's bullets hurt.
class HitEnemyBullet : public Bullet {
 public:
  engine::Ref<engine::Object> effectHit;
  engine::Vec3 scaleEffectHit{1, 1, 1};

  void ImpactObstacle(engine::Collider& obstacle) override;
  void PlayFx() override;
  void Hit(GameUnit& unit) override;

  void Fields(engine::FieldList& f) override;
};

// Hurts both sides, once it has had time to leave whoever fired it.
class HitPlayerEnemyBullet : public HitEnemyBullet {
 public:
  float PlayerDamageRatio = 1;
  float delayHit = 0.15f;

  void Hit(GameUnit& unit) override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(DelayEnableCollider()); }

 private:
  engine::Routine DelayEnableCollider();
};

}  // namespace ZD
