// The guns of the ship's crew and of its captain.
#pragma once

#include "engine/time/curve.h"
#include "game/enemy/weapons/boss_gun_controller.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class MovingRandomInPathQuorr;

class CrewGun : public Boss13GunController {
 public:
  bool testShot = false;  // it attacks as it appears
  float QuantityBullet = 10;
  engine::Ref<engine::Animator> anim;  // of who holds it

  using Weapon::Attack;
  void Attack() override { Run(Perform()); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  virtual engine::Routine Perform() = 0;
  void Shoot(const engine::Vec3& from, float speed, float aside = 0);
};

// Each bullet of a burst strays by whole steps of the spread, at a speed of its own.
struct Scatter {
  float width = 30;
  int steps = 10;
  float leastSpeed = 10, mostSpeed = 15;

  float DrawAngle() const;
  float DrawSpeed() const;
  void Fields(engine::FieldList& f, const char* widthName);
};

// What a climber does before he fires.
struct Climbing {
  engine::Ref<MovingRandomInPathQuorr> moveRandom;
  float timeMove = 1;
  engine::Ref<engine::Object> fxWaitShot;  // gathers at the muzzle
  float offsetAngleFix = 0;

  engine::Routine Climb(int frames) const;  // and draws breath
  void Warn(engine::Object& muzzle) const;
  void Fields(engine::FieldList& f);
};

// A warning, then a burst.
class MiniBoss15MainEnemySkill1 : public CrewGun {
 public:
  float TimeShot = 2, TimeWaitShotFx = 1;
  Scatter scatter;
  Climbing climbing{.offsetAngleFix = -90};
  engine::Ref<engine::Animator> anim1;  // of the arm
  engine::Ref<engine::Object> iconGun;
  bool WarningAnimOrFX = true;  // he warns by a gesture, else by the effect

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform() override;
  engine::Routine Warn();
};

// Single shots that end as far away as the target stood.
class MiniBoss15MainEnemySkill2 : public CrewGun {
 public:
  float TimeBetween = 1, SpeedBullet = 7;
  Climbing climbing{.offsetAngleFix = 90};
  engine::Ref<engine::Animator> anim2;

  MiniBoss15MainEnemySkill2() { QuantityBullet = 5; }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform() override;
};

// Throws bombs that leave blinding smoke.
class MiniBoss15MainEnemySkill3 : public CrewGun {
 public:
  float TimeBetween = 1, TimeExistSmoke = 5;
  float TimeWaitAttack = 1, TimeAnim = 1;  // from the swing to the throw; from the landing to the smoke
  float BulletSpeedNew = 6, _powerUnit = 0.3f;
  engine::Curve animationCurve;
  engine::Ref<engine::Object> SmokePrefab, fxExplode, iconGun;

  MiniBoss15MainEnemySkill3() { QuantityBullet = 5; }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform() override;
  engine::Routine Throw();
  void Land(Bullet& bomb);
  engine::Routine Smoke(engine::Vec2 place);
};

// The captain's wide burst.
class MiniBoss15LastEnemySkill4 : public CrewGun {
 public:
  float TimeShot = 2;
  Scatter scatter{.width = 180};
  engine::Ref<engine::Animator> anim2;
  engine::Ref<engine::SpriteRenderer> Gun;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Perform() override;
  engine::Routine Appear();
  void ShowGun(bool show);
};

// Beside the second gun: the splinters that fly on from where its shot has ended.
class MiniBoss15MiniBullet : public Boss13GunController {
 public:
  float QuantityBulet = 4, TimeBetween = 1;
  Scatter scatter{.width = 45};

  void AttackAround(engine::Vec2 Pos);
  using Weapon::Attack;
  void Attack() override {}  // only a shot that ends sets it off
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Burst();
  engine::Vec2 firstPos;
};

// On that shot.
class MiniBoss15MainEnemyBulletSkill2 : public engine::Component {
 public:
  engine::Ref<Bullet> Parent;

  void AttackAround();
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
