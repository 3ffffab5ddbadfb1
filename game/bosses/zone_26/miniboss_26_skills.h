// What the Kettle does.
#pragma once

#include "game/bosses/zone_25/wax_works.h"

namespace engine {
class Animator;
}

namespace ZD {

class BulletFlySlow;
class BulletPositionMB26;
class GroundEnemy;
class Skill4_SmokePos;

// Shells of poison, all at once, to marked places around the target.
class Skill1_ShotPosition : public WaxBossSkill {
 public:
  engine::Ref<BulletPositionMB26> enemyBullet;
  int numbBullet = 10, numbBulletPhase2 = 20;
  float RadiusSpawn = 4, RadiusSpawnPhase2 = 3;
  float powerJump = 4, durationMin = 3, durationMax = 3;
  engine::Curve CurveJump;
  engine::Ref<engine::Object> warning;
  float delayWarning = 1, warningScale = 0.5f;
  engine::Ref<engine::Animator> Anim;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  void Lob(const engine::Vec3& landing);
};

// People of wax climb out of its hatches, as long as there are few of them.
class Skill2_CallZombie : public WaxBossSkill {
 public:
  std::vector<engine::Vec3> poinSpawn;               // from here
  std::vector<engine::Ref<engine::Animator>> Anims;  // one for each
  std::vector<engine::Ref<GroundEnemy>> ZomebiePhase1, ZomebiePhase2;
  int numbZombie = 4;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
};

// Volleys of slow bullets, to all sides.
class Skill3_FlyBullet : public WaxBossSkill {
 public:
  engine::Ref<BulletFlySlow> bulletPrefab;
  int soLanAttack = 3, numbBullet = 20;  // volleys, and bullets of each
  float MaxDistance = 12, minBulletSpeed = 0, maxBulletSpeed = 0;
  engine::Curve Curve;
  engine::Ref<engine::Animator> Anim;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
};

// Gives the vents their numbers. They act by themselves, so it is never chosen as an attack.
class Skill4_AllSmoke : public BaseSkillAction {
 public:
  std::vector<engine::Ref<Skill4_SmokePos>> weapons;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override {}
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
