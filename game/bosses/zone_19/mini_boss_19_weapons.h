// The guns of the board's towers. The first two go on by themselves once they have been fired.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/bullets/sky_drop.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

// A mortar: its shells go up out of sight, and come down where the vehicle stood.
class MiniBoss19_Skill1 : public GunWeapon {
 public:
  engine::Ref<engine::Object> warningObj;
  SkyDrop way;
  float DelayAttack = 3;
  engine::Ref<engine::Animator> Anim;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
  engine::Routine ShotToSky();

  engine::RoutineHandle loop;
  bool playFxCheck = false;  // it has thrown before, and is quicker
};

// A turret that fires a row of bullets out of its gun's lower end, and turns one step on.
class MiniBoss19_Skill2 : public GunWeapon {
 public:
  engine::Ref<engine::Object> gunTransform, posToFire;
  float speedRotate = 0.5f, InterBulletDelay = 0.5f, delayRotate = 1.5f;
  int numbFirePos = 6, numbBulletInWave = 6;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
  engine::Routine AttackNWave();

  engine::RoutineHandle loop;
};

// One bullet, never quite straight.
class RandomSkill2 : public GunWeapon {
 public:
  engine::Vec3 firePosOffset;  // in the world
  float offsetBulletAngle = 0, randomAngle = 30;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
