// Balls of fire that bounce from wall to wall: a large one that can be shot down, and a small one that can't.
#pragma once

#include "engine/core/layers.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/units/enemy.h"

namespace ZD {

// The way of such a ball. It looks ahead in every frame, and so knows its new direction when it touches the wall.
struct Ricochet {
  engine::LayerMask LayerCheck;             // walls
  engine::Ref<engine::Object> goTransform;  // where it looks from
  engine::Ref<engine::Object> targetPos;    // a unit ahead
  engine::Curve animationCurve;

  void Launch(engine::Object& ball, engine::Vec2 way, float speed, const engine::Curve& ease);
  void Reflection(const engine::Object& ball);
  void PushOut(engine::Object& ball, float distance, float speed);  // and at the end back into the pool
  bool IsWall(const engine::Collider& collider) const;

  void Fields(engine::FieldList& f);

 private:
  engine::Vec2 inDirection;
  engine::Tween tween;
};

class FireBall_MB24 : public StaticEnemy {
 public:
  Ricochet way;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override { way.Reflection(object); }
  void OnEnter(engine::Collider& other) override;

 private:
  engine::Routine TurnOn();
};

class BulletFireBallMB24 : public EnemyBullet {
 public:
  Ricochet way;
  float timeAlive = 5;

  void Hit(GameUnit& unit) override { Bullet::Hit(unit); }
  void ImpactObstacle(engine::Collider& obstacle) override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override { way.Reflection(object); }
  void OnEnter(engine::Collider& other) override;

 private:
  engine::Routine Live();
};

}  // namespace ZD
