// Grenades and mines: once they are down they count, blink, and burst in rings.
#pragma once

#include "engine/audio/sound.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/bullets/explosives/ring_damage.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class ExplodeDelayBullet : public EnemyBullet {
 public:
  engine::Event<> OnDrop, OnExplode;
  DamageRings DamageRadius;
  engine::LayerMask Layers;  // whom it hurts
  engine::Ref<engine::Object> fxExplosion, DestroyedMarkPrefab;
  float scaleFX = 1;
  engine::Vec2 fxExplosionOffset;
  float countDownTime = 5, alertTime = 1;         // it bursts at once without the first
  engine::Ref<engine::Animator> anim, animAlert;  // "Status": 1 while it counts, 2 at the end
  engine::Ref<engine::Object> gAlert;             // shown meanwhile
  engine::Asset<engine::Sound> soundExplosion;

  void DropToGround();             // once in a life; its arrival does it
  void CollideDelay(float delay);  // nobody touches it before
  void SetCountDown(float value) { countDownTime = value; }
  void ExecuteFX();  // without the damage
  void Explode();

  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 protected:
  virtual void HurtInRings() { DamageInRings(transform.Position(), DamageRadius, damage, Layers, Shooter()); }
  virtual engine::Vec3 BlastPlace() const { return transform.ToWorld(fxExplosionOffset); }

 private:
  engine::Routine Delay();
  void ShowStatus(float status);
  void ShowBlast();
  void LeaveMark();
  bool isDown = false;
};

// A cracker: its fuse is short, and it hurts the thrower's own side most.
class ExplodeBulletV2New : public ExplodeDelayBullet {
 public:
  float MultiTakeDamageEnemy = 10;  // times as much for all but the vehicle

  ExplodeBulletV2New();
  void SetUp(float radius, engine::LayerMask layers, float multi);  // the radius of every ring

  void Fields(engine::FieldList& f) override;

 protected:
  void HurtInRings() override;
};

// The charge of a shock gun's bouncing bomb. Nobody is to blame for its burst.
class ShockGunDelayE : public ExplodeDelayBullet {
 public:
  engine::Ref<engine::Object> TargetFx;  // where its blast is seen
  engine::LayerMask layer;               // walls, which stop the bomb but don't end it
  engine::Event<> OnWall, OnUnit;        // for KnockOff and StopHops of the ShockGunDead that carries it

  void ImpactGameUnit(GameUnit& unit) override;
  void Hit(GameUnit& unit) override { Bullet::Hit(unit); }  // whoever it is

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 protected:
  void HurtInRings() override { DamageInRings(transform.Position(), DamageRadius, damage, Layers); }
  engine::Vec3 BlastPlace() const override;
};

// Beside an ExplodeDelayBullet that flies as one of a pair. Both come down when the first ends its path; one that has
// lost its partner flies on.
class DualBullet : public engine::Component {
 public:
  engine::Ref<ExplodeDelayBullet> thisBullet;
  engine::LifeRef<DualBullet> partner;
  float bulletSpeed = 0;

  void PathEnd();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { partner = nullptr; }
};

}  // namespace ZD
