// Bullets that hurt only the vehicle, and may poison it.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace engine {
class Animator;
}

namespace ZD {

// A clown's surprise box. Where it lands it bursts, bursts and leaves a puddle, or turns out to be a dud.
class BoxClower : public EnemyBullet {
 public:
  std::vector<int> Percent;  // the weights of these three
  engine::Ref<engine::Animator> Anim;
  float timeDelayExlose = 3;
  engine::Ref<engine::Object> fxExplosion, fxPosition;  // of the first two
  engine::Vec2 fxExplosionOffset;
  float scaleFX = 1;
  float DamageRadius = 2;
  engine::LayerMask Layers;
  float PercentDamePosition = 0.5f;         // of its damage, for the second and its puddle
  engine::Ref<EnemyBullet> positionPrefab;  // the puddle
  engine::Event<> OnExplode;                // for each collider in the burst

  void DropToGround();
  int RandomBox() const;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Burst(bool position);
  engine::Routine Fizzle();
};

// Hops to a place, bursts there and leaves poison.
class BulletPositionMB26 : public EnemyBullet {
 public:
  float DamageRadius = 2;
  engine::LayerMask Layers;
  engine::Ref<engine::Object> Baidoc;  // what it leaves

  void Fly(const engine::Vec3& posJump, float powerJump, float randomDuration, const engine::Curve& CurveJump);
  void Explode();

  void Fields(engine::FieldList& f) override;
};

// Glides to a place, and ends there.
class BulletFlySlow : public EnemyBullet {
 public:
  void Fly(const engine::Vec3& endPos, float speed, const engine::Curve& animationCurve);
  void Hit(GameUnit& unit) override;
};

}  // namespace ZD
