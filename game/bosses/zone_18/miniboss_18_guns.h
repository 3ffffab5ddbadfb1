// The guns of the Rigged Keep: its turret, its loopholes, and the rockets that a torchbearer lights on its wall.
#pragma once

#include "engine/core/layers.h"
#include "game/enemy/bullets/q_shot_bullet.h"
#include "game/enemy/weapons/boss_gun_controller.h"

namespace engine {
class Animator;
}

namespace ZD {

class EnemyDotLua;
using ScenePoints = std::vector<engine::Ref<engine::Object>>;

// Fires from points around its HeadWeapon, away from that.
class OutwardGun : public Boss13GunController {
 protected:
  float AimAlong(engine::Vec2 way) const;
  void FireFrom(const engine::Object& muzzle);
};

// All muzzles of a turret, then it turns a step; and so several times.
class Miniboss18GunRotate : public OutwardGun {
 public:
  ScenePoints PosHeadWeapon;
  engine::Ref<engine::Object> WeaponFortress;
  int SumLoop = 1;
  float TimeBetweenLoop = 1, TimeBetweenWeapon = 0.1f;  // at 0 all at once
  float TimeRotate = 0.5f, AngleRotateOnce = 1;

  void Attack() override { Run(Cycles()); }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Cycles();
  engine::Routine Cycle();
};

// Volleys from all its points.
class Miniboss18Skill5 : public OutwardGun {
 public:
  ScenePoints ListPosShot;
  float TimeWaitBullet = 0.2f;
  int QuantityBulletSkill5 = 5;

  void Attack() override { Run(Volleys()); }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Volleys();
};

// Rockets that loop off in any direction.
class Miniboss18Skill2 : public Weapon {
 public:
  ScenePoints listFxPos;
  engine::Ref<engine::Object> fxPos;  // goes to each rocket's point
  int QuantityBullet = 10;
  QShotFlight flight;
  float maxRadius = 1, MultiTakeDamageEnemy = 10;  // of their blast
  engine::LayerMask Layers;
  float TimeWaitBulletShot = 0.5f, TimeWaitAnimFire = 0;
  engine::Ref<EnemyDotLua> EnemyFire;

  void Attack() override;
  void AttackTemp(const std::vector<engine::Vec3>& points);
  void Stop() override { StopRoutines(); }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Release();
  void Launch(Bullet& rocket);
};

// Rockets that burst about where the target stood.
class Miniboss18Skill3 : public OutwardGun {
 public:
  ScenePoints ListPosShot;
  int QuantityBullet = 5;
  float TimeBetweenBullet = 0.1f, TimeWaitAnimFire = 1;
  float RandomPlayer = 1, maxRadiusTakeDamage = 1;
  engine::LayerMask Layers;
  engine::Ref<EnemyDotLua> EnemyFire;
  engine::Ref<engine::Object> landingMark;

  void Attack() override;
  void AttackTemp(const std::vector<engine::Vec3>& points);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Volley();
  void FireAt(engine::Vec2 target);
  void Blast(const Bullet& rocket) const;
};

// The torchbearer. He lights the rockets at his post, and runs to another.
class EnemyDotLua : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;
  std::string Fire1, Fire2, RunState;
  ScenePoints RandomPos, PosShot, FirePos;  // of each post: where he stands, its rockets, its fire
  engine::Ref<engine::Object> Transformmer;
  float SpeedMove = 5, TimeWait = 1;
  int TempIndex = 1;  // his post
  float OffsetRandom = 1;
  engine::Ref<Miniboss18Skill2> Skill2;
  engine::Ref<Miniboss18Skill3> Skill3;

  void FireAndMoveRandom(int CheckSkill);  // 2 for Skill2, else Skill3
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine RunTo(int post);
};

}  // namespace ZD
