// The Paternoster's attacks. Lightning and rockets never say that they are done: their groups need another skill too.
#pragma once

#include "engine/time/tween.h"
#include "game/bosses/bolts.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/enemy/ai/skills/weapon_skill.h"

namespace engine {
class LineRenderer;
}  // namespace engine

namespace ZD {

class AimingController;
class Boss20FirePos;

// Sweeps a beam across its target's place, each time the other way, and the floor burns where that ends.
class Boss20LazerSkill : public PerformanceSkill {
 public:
  engine::Ref<engine::LineRenderer> line;
  engine::Ref<AimingController> aimingController;  // of a gun that looks down its own axis
  float aiminngSpeed = 180;
  engine::Ref<engine::Object> FirePos, StartPos, EndPos;  // the muzzle, and the beam's ends
  float startDelay = 0, timeAttack = 5;
  float minMaxDistance = 3, minMaxAngle = 30;  // how far from the target it begins and ends
  std::vector<engine::Ref<Boss20FirePos>> firePosPrefabs;
  float spawnDelay = 0.3f;  // between two patches
  float fireInterval = 0.2f, fireDamageTime = 8, fireFadeTime = 2;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 private:
  engine::Routine IEAttack();
  void Sweep(engine::Vec3 target);
  void SpawnFire();

  float mul = 1;  // the side
  bool attacking = false;
  float deltaTime = 0;
  engine::Tween sweep;
};

// Three rounds of lightning: each gun strikes somewhere in its own sector, the first of them along +x.
class Boss20ShockStrike : public PerformanceSkill {
 public:
  Bolts bolts;
  engine::Ref<engine::Object> channelingFx, warningObj;  // at the gun and where it will strike, while it charges
  float chanelingTime = 0.2f;
  std::vector<engine::Ref<engine::Object>> gunPos;
  std::vector<int> layout1Id, layout2Id, layout3Id;
  int dirNumb = 0;
  float hitInterval = 0.1f, waveInterval = 0;  // after each gun, and between two rounds
  float minDistance = 0, maxDistance = 0;

  void Play() override { Run(IEAttack()); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
  engine::Routine Shot(int id);
};

// Rockets that climb out of sight, and come down on marks around the target.
class Boss20SkyRocket : public PerformanceSkill {
 public:
  engine::Ref<engine::Object> rocketPrefabs, warningObj, fxFlyDown;
  float scaleFx = 1;
  std::vector<engine::Ref<engine::Object>> gunPos;
  engine::Ref<engine::Object> rocketInGun;  // hidden for timeReturnRocket after each volley
  int waveNumb = 1;
  float timeReturnRocket = 1, waveInterval = 3;
  float bulletFlyghtHight = 15, bulletFlyTimeUp = 1.5f, bulletFlyTimeDown = 1.5f;
  float randomAngle = 30, randomRadius = 3;  // of their ways, and of their marks
  float exploseDelay = 0.5f, damageRadius = 1;

  void Play() override { Run(IEShotToSky()); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEShotToSky();
  void ShotToSky();
  engine::Routine ShotBullet(engine::Vec2 startPos, engine::Vec2 endPos);
  float Upward() const;
};

// Its weapons one after another, wave after wave.
class Boss20WeaponSkill : public WeaponSkill {
 public:
  float startDelay = 2, endDelay = 2;
  int WaveNumb = 3;
  float attackInterval = 0.3f, waveInterval = 1;  // after each weapon, and after each wave

  void Play() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
};

}  // namespace ZD
