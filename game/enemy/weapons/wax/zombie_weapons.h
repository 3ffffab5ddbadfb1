// How the odd ones among the people of wax attack.
#pragma once

#include "engine/core/layers.h"
#include "engine/time/tween.h"
#include "game/enemy/weapons/weapon.h"

namespace engine {
class Animator;
class BoxCollider;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class AxitBullet;
class EnemyBullet;
class GroundEnemy;

// Spits a glob at its target.
class ZombieAxitWeapon : public Weapon {
 public:
  engine::Ref<AxitBullet> AxitPrefabs;
  engine::Curve bulletMoveCurve;
  float bouceHeights = 0.1f;
  engine::Ref<engine::Animator> Anim;
  engine::Ref<EnemyBullet> BaiAxit;  // the puddle of SpawnAxit
  float fxDieScale = 0.7f;

  using Weapon::Attack;
  void Attack() override { Run(Spit()); }
  void SpawnAxit();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Spit();
};

// Walks up to its target's nose or tail, and strikes.
class ZombieFatSkill : public Weapon {
 public:
  engine::Ref<GroundEnemy> unit;
  engine::Ref<EnemyBullet> Explose;
  float distaceAttack = 1;
  engine::Ref<engine::Animator> Anim;

  using Weapon::Attack;
  void Attack() override { Run(Approach()); }
  void ExploseDie();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Approach();
};

// Turns its owner to the target before it attacks, and hurts the vehicle that touches it.
class TouchingWeapon : public Weapon {
 public:
  engine::Ref<engine::Animator> Anim;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 protected:
  virtual void Strike() = 0;
};

// Lashes out along its down axis when something is within reach. The tongue is drawn at half its height.
class ZombieTongueWeapon : public TouchingWeapon {
 public:
  engine::Ref<engine::SpriteRenderer> luoi;
  engine::Ref<engine::BoxCollider> dameCollider;
  float speedLuoi = 4, timeDlay = 2;  // how fast it grows, and how long it stays out
  float distanceCheck = 4;
  engine::LayerMask layerRayCast;
  bool checkCollider = false;  // it may lash

  // Its last blast.
  float percentDameDie = 2, exploseRadius = 1;
  engine::LayerMask Layers;
  engine::Ref<engine::Object> ClounDie;

  void ExploseDie();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Swallow(); }
  void OnFrame() override;

 private:
  void Strike() override;
  engine::Routine Lash();
  void Grow(float tongue, float box);
  void Swallow();

  float dis = 0;                        // the height that it grows to
  bool shot = false, shotDone = false;  // it grows; it shrinks
};

// A bug that hatches a second after it appears.
class EggBugSkill : public TouchingWeapon {
 public:
  engine::Ref<engine::Object> fxExplose;
  float fxScale = 1;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(Hatch()); }

 private:
  void Strike() override;
  engine::Routine Hatch();
};

}  // namespace ZD
