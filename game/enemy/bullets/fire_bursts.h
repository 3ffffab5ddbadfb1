// Bullets that end in fire: a burst that hurts what stands in a circle, or ground that burns on.
#pragma once

#include "engine/audio/sound.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/zones/aoe_effect.h"

namespace engine {
class Animator;
}

namespace ZD {

// How a burst looks and sounds, and whom it looks for.
struct BigFire {
  engine::Ref<engine::Object> fxBigFire;
  float rotateBigFx = 0;
  engine::Vec3 scaleBigFx{1, 1, 1};
  engine::Asset<engine::Sound> soundExplosion;
  float damageRadiusBigFX = 0;
  engine::LayerMask layerTakeDamage;

  bool Show(engine::Vec2 place) const;  // false without an effect: there is no burst then
  void Fields(engine::FieldList& f);
};

// Its burst hurts the nearest in its circle, a frame later.
class BurstingBullet : public EnemyBullet {
 public:
  BigFire fire;
  engine::Vec2 offsetBigFx;

  void Explosion();
  void Attack(float radius, engine::Vec2 pos);

  void Fields(engine::FieldList& f) override;
};

// Rolls out, and lies there until it is touched or set off.
class Boss22CanonBomb : public BurstingBullet {
 public:
  engine::Ref<engine::Animator> anim;

  void PlayAnim();
  void StopAnim();

  void Fields(engine::FieldList& f) override;
};

// Bursts where its flight ends.
class BulletTowerLazerZ22 : public BurstingBullet {
 public:
  void OnEnabled() override;
};

// Hurts all in its circle, at once and unseen, whenever an event of its template says so.
class BulletDoms : public EnemyBullet {
 public:
  float damageRadiusBigFX = 0;
  engine::LayerMask layerTakeDamage;

  void Explosion() { Attack(damageRadiusBigFX, transform.Position()); }
  void Attack(float radius, engine::Vec2 pos);

  void Fields(engine::FieldList& f) override;
};

// Lies for a while where it has landed, and leaves the ground burning.
class BulletBallFireMZ22 : public EnemyBullet {
 public:
  LeftFire fire;
  DamageRings DamageRadius;  // the fire is as large as the last
  engine::Ref<engine::Animator> Anim;
  float countDownTime = 5;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFar() override;  // it goes out in the air

 private:
  engine::Routine Land();
};

}  // namespace ZD
