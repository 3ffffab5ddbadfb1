// What the Clerk does: with its hands, its two arms and its five faces.
#pragma once

#include "game/bosses/zone_25/wax_works.h"

namespace engine {
class Animator;
}

namespace ZD {

class EnemyBullet;
class GroundEnemy;
class NewBossKillZone;
class SingleShotWeaponCurve;
class StaticEnemy;

// One hand after another turns to the target and strikes, along its down axis.
class Skill1_PhatToNhuLai : public WaxBossSkill {
 public:
  std::vector<engine::Ref<engine::Object>> handBoss;
  std::vector<engine::Ref<engine::Animator>> AnimHand;  // one for each
  std::vector<engine::Ref<NewBossKillZone>> killZone;
  float timeRotate = 0.1f, intervalAttack = 0.5f;
  engine::Ref<engine::Animator> AnimBoss;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  engine::Routine IETurnOff(engine::Ref<engine::Object> hand, float angle);
  void Strike();

  size_t reached = 0;  // the hand whose turn it is
};

// The arms fire and rest, again and again, while the first phase lasts. It never reports.
class Skill2_ShootRotate : public WaxBossSkill {
 public:
  std::vector<engine::Ref<SingleShotWeaponCurve>> weapon;  // left and right
  std::vector<engine::Ref<engine::Animator>> Anim;
  float timeAttack = 10;            // of a round; each volley takes a sixtieth off it
  float interval = 1, tAttack = 7;  // seconds between volleys, and between rounds
  float distance = 12;
  engine::Curve AnimationCurve;

  void TurnOffLeft() { TurnOff(0); }
  void TurnOffRight() { TurnOff(1); }

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  engine::Routine RaiseArms();
  void Trigger(size_t arm, std::string_view state);
  void TurnOff(size_t arm);
};

// Calls rats, and lobs eggs.
class Skill3_SpawnTrung : public WaxBossSkill {
 public:
  engine::Ref<GroundEnemy> groundEnemy;
  std::vector<engine::Vec3> pointSpawnRat;   // from here
  int numbRatPhase1 = 3, numbRatPhase2 = 5;  // at each
  engine::Ref<StaticEnemy> staticEnemy;
  int numbTrungPhase1 = 2, numbTrungPhase2 = 3;
  engine::Vec3 pointSpawn;  // from here: the eggs land around it
  float radiusRandom = 3, powerJump = 4, randomDuration = 4;
  engine::Curve CurveJump;
  engine::Ref<engine::Animator> Anim;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  void CallRat(const engine::Vec3& place);
  void LayEgg();
};

// Waves of bullets in a fan.
class Skill4_Phot : public WaxBossSkill {
 public:
  int numbBullet = 7, numbWave = 3;
  float angleShoot = 90, angleOffset = 90;  // its width, and about where it begins
  float distance = 12, intervalWave = 1;
  engine::Ref<EnemyBullet> enemyBullet;
  engine::Curve AnimationCurve;
  engine::Ref<engine::Animator> Anim;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  void Spurt();
};

// Big bullets that fly a short way toward the target, and burst there.
class Skill5_FlyBullet : public WaxBossSkill {
 public:
  engine::Ref<EnemyBullet> enemyBulletParnet, enemyBulletChild;
  std::vector<engine::Ref<engine::Object>> poitShoots;  // the mouths of the first three faces
  int numbBulletChild = 10;
  float percentDame = 2;  // a big one's damage, in small ones
  float distanceParent = 3, speedBulletParent = 5, distanceChild = 10;
  float minInterval = 0.1f, maxInterval = 0.7f;
  engine::Curve curveParent, curveChild;
  engine::Ref<engine::Animator> Anim;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  void Spit(const engine::Vec3& mouth);
  void Burst(const engine::Vec3& place);
};

}  // namespace ZD
