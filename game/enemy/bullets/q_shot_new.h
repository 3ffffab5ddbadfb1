// A looping rocket that marks the end of its last leg, and hurts all around it there: its own side most.
#pragma once

#include "engine/core/event.h"
#include "engine/core/layers.h"
#include "game/enemy/bullets/q_shot_bullet.h"

namespace engine {
class Animator;
}

namespace ZD {

class Bullet;
class GameUnit;

class QShotNew : public QShotBullet {
 public:
  float Damage = 0, maxRadius = 1;
  float MultiTakeDamageEnemy = 10;  // times as much for all but the vehicle
  engine::LayerMask Layers;
  engine::Ref<Bullet> bullet;  // arrives with the blast
  engine::Vec3 ScaleOffset{1, 1, 1};
  engine::Ref<engine::Object> fxAlert;
  engine::Ref<engine::Animator> animRocket;  // "End" for the last leg
  engine::Event<> ExplodeDespawn;

  void SetUp(float damage, float radius, engine::LayerMask layers, float factor, GameUnit* owner);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine WaitShot(float Dis2) override;
  void ExplodeRocket();

  engine::Ref<GameUnit> Owner;
};

}  // namespace ZD
