// What a rocketeer carries: the squib that he fires, and the spare ones that go off when he falls.
#pragma once

#include "engine/time/tween.h"
#include "game/enemy/bullets/rockets/rocket_collab_soldier.h"
#include "game/enemy/weapons/weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

// After its owner's animation a rocket flies out to a point, and is let go there.
class RocketCollabWeapon : public Weapon {
 public:
  engine::Ref<engine::Animator> Anim;
  float TimeWaitAnim = 1;
  engine::Ref<engine::Object> fxPos, PosStart;  // the muzzle, and that point
  engine::Curve animationCurve;
  engine::Ref<engine::Object> fxShot;
  engine::Vec3 ScaleFx{1, 1, 1}, RotationFx;

  ZigZag zigZag;
  RocketCollabSoldier::BreakUp breakUp{.SpeedPhaseEnd = 8, .TimeOfChase = 2};
  float RotateAcceleration = 0.05f, StartRotateAcceleration = 0.5f;

  using Weapon::Attack;
  void Attack() override { AttackNew(); }
  void AttackNew() { Run(Launch()); }
  void PlayAnim();
  void PlayFxNew();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Launch();
};

// Lobs rockets all around. Its owner may have fallen, and even live again, before the last one leaves.
class RocketCollabDieSkill : public Weapon {
 public:
  int QuantityBullet = 3;
  float TimeWaitBullet = 0.1f;  // between two, at most
  engine::Ref<engine::Object> fxPos;
  float RadiusFire = 3;
  float OffsetHeightMin = 3, OffsetHeightMax = 5;
  engine::Curve animationCurveCrack;

  float Waittime = 3;  // that each lies
  float RadiusDamage = 1, MultiDamage = 1;
  engine::LayerMask Layers;
  engine::Ref<engine::Object> parent;  // what it hangs on from the last rocket on; where it was unless said

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  static engine::Routine Scatter(engine::Ref<RocketCollabDieSkill> skill, engine::Vec2 from);
  void Lob(engine::Vec2 from);
};

// Follows an arc, lies there for a moment, and bursts.
class RocketWhenDie : public Bullet {
 public:
  float RadiusTakeDamage = 1, MultiTakeDamageEnemy = 1, WaitAlertTime = 1;
  engine::LayerMask Layers;
  engine::Ref<engine::Object> landingMark, FxExplode;
  engine::Vec3 ScaleOffset{1, 1, 1};
  engine::Event<> ExplosionDespawn;

  using Bullet::Setup;
  void Setup(float radius, float damageFactor, engine::LayerMask layers, float wait, Weapon& firedBy);
  void AttackToPos(const engine::Waypoints& path, const engine::Curve& ease) { Run(Fly(path, ease)); }
  void PlayFxExplode();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Fly(engine::Waypoints path, engine::Curve ease);
};

}  // namespace ZD
