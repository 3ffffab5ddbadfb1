// What the Chandler throws: crates and rockets for as long as it lives, and the bursts of its gun.
#pragma once

#include "engine/core/layers.h"
#include "game/bosses/zone_25/wax_works.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class BoxZombie;
class EnemyBullet;
class GroundEnemy;
class RocketLauncher;

// A shadow crosses the arena, and crates full of wax people come down.
class Skill0_DropZombie : public WaxBossSkill {
 public:
  engine::Vec3 bottomLeft, topRight;  // where they land, around where the boss started
  engine::Ref<engine::Object> B52Shadow, warning, fxExplose;
  engine::Vec3 offsetShadow, offsetWarning;
  engine::Ref<BoxZombie> box;
  engine::Curve animationCurve;
  float distanceDrop = 15;
  int numbDrop = 4, numbZombie = 4;  // crates a pass, and people a crate
  float timeAttack = 15;             // between passes
  float fxScale = 1, exploseRadius = 1;
  engine::LayerMask Layers;
  engine::Ref<GroundEnemy> zombieBase;              // in the first phase
  std::vector<engine::Ref<GroundEnemy>> unitSpawn;  // later

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  engine::Routine IEAttack() override;
  engine::Routine FlyOver();
  engine::Routine Drop(engine::Vec3 place);
  void Explose(BoxZombie& crate, const engine::Vec3& place);

  engine::Vec3 startPos;
};

// The boss circles its target, and fires where its nose points.
class Skill1_MachineGunB25 : public WaxBossSkill {
 public:
  engine::Ref<engine::Object> Sung;  // the muzzle; it fires along its right axis
  engine::Ref<engine::Animator> AnimSung;
  engine::Ref<EnemyBullet> BulletPrefab;
  engine::Curve bulletCurve;
  float timeAttack = 7, minInterval = 0.1f, maxInterval = 0.5f;
  float randomAngle = 0;  // the whole spread
  float distanceMin = 8, distanceMax = 15;
  float RotateSpeedAddPhase2 = 60;

  void Stop() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  void Fire();
};

// Volleys of four rockets; of eight from the second phase on.
class Skill2_RocketDuoi : public WaxBossSkill {
 public:
  std::vector<engine::Ref<RocketLauncher>> rocketLaunchers;
  std::vector<engine::Ref<engine::SpriteRenderer>> sprites;  // the rocket on each
  float timeAttack = 10;                                     // between volleys

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  int DrawLauncher();  // another than last time
  void Launch(int index);

  int lastIndex = 0;
};

}  // namespace ZD
