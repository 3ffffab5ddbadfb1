// The Paternoster's drones: the doors that they come from, and what they fight with.
#pragma once

#include "engine/audio/sound.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class Boss20;
class BossKillZone;

// Two doors let out a drone in turn, and in the second phase both at once another kind.
class Boss20SpawnSkill : public BaseSkillAction {
 public:
  engine::Ref<Boss20> boss;
  engine::Ref<Enemy> dronePrefabs, dronePrefabs2;
  float HpMul = 1, damageMul = 1;
  engine::Ref<engine::Object> spawnPos1, spawnPos2;
  engine::Ref<engine::Animator> animPos1, animPos2;
  std::string OpenTrigger = "Open", CloseTrigger = "Close";
  float openDelay = 1, closeDelay = 2;  // before the drone, and after
  float startDelay = 10, phase1SpawnInterval = 0, phase2SpawnInterval = 0;
  int maxEnemyInMap = 10;  // each counts from when its door begins to open
  float startRotation = 0;
  engine::Vec3 StartPositon;  // where they go first, and where they patrol: both from the skill
  engine::Box PatrolBox{{0, 0}, {1, 1}};

  void Play() override { Run(IESpawn()); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IESpawn();
  engine::Routine IESpawn(int door);
  engine::Routine UntilThereIsRoom();
  void Release(engine::Vec3 place);
  void InitEnemyStats(Enemy& enemy) const;

  int enemyInMap = 0;
};

// A shield, from Attack until Stop. It swallows the vehicle's bullets, and sprays its own back from where each struck.
class Boss20DroneAttackSkill : public GunWeapon {
 public:
  engine::Ref<Enemy> enemy;
  engine::Ref<engine::Collider> ownerCollider, blockCollider;  // the second on the weapon's object
  engine::Ref<BossKillZone> killZone;
  engine::Ref<engine::Animator> anim;
  std::string attackBoolTrigger;
  float moveSpeedWhenAttack = 0;             // from its first answer on
  int minBulletNumb = 0, maxBulletNumb = 0;  // without the second
  float randomAngle = 0, speedRandomPercent = 0;
  engine::Curve bulletSpeedCurve;

  using Weapon::Attack;
  void Attack() override;
  void Stop() override;
  void PlayFx() override {}

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Shield(false); }
  void OnEnter(engine::Collider& other) override;

 private:
  void Shield(bool up);
  void Answer(engine::Vec2 point);
  void ShotBullet(float startAngle, engine::Vec2 start);
};

// Flashes, and a moment later sets down a bullet that moves by itself.
class Boss20WarningGun : public GunWeapon {
 public:
  engine::Ref<engine::Animator> Anim;
  std::string attackTrigger = "Attack";
  float fxDelay = 0.5f;

  using Weapon::Attack;
  void Attack() override;
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine DelayedShot();
};

}  // namespace ZD
