// What the ringmaster's wheel can choose: the audience, the guns and the rockets.
#pragma once

#include "engine/time/routine.h"
#include "game/bosses/zone_24/circus_acts.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/enemy/bullets/rockets/steered_rockets.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class Boss24;
class EnemyBullet;

class Boss24WheelSkill : public PerformanceSkill {
 public:
  bool rainbow = false;   // it is part of a jackpot,
  bool skillGun = false;  // and has done its share

  void Play() final;

 protected:
  virtual engine::Routine IEActiveSkill() = 0;
  void Report();
  Boss24& Ringmaster() const;
};

// Lets the audience in by a few gates. When the boss has fallen it comes by all, and he dies with the last of it.
class Boss24SpawnZombie : public Boss24WheelSkill {
 public:
  AudienceGates gates;
  std::vector<engine::Vec3> startPoint;  // how far they walk from each gate that opens
  float numbPointSpawn = 2;

  void KillZombies();
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEActiveSkill() override;
  engine::Routine SpawnZombie(int gate, engine::Vec2 walk, int count);
  engine::Routine FinalWave();

  std::vector<engine::LifeRef<GroundEnemy>> listZombie;
};

// Marks some of its guns, which then spray straight down.
class Boss24WheelGlatingGunSkill : public Boss24WheelSkill {
 public:
  std::vector<engine::Ref<engine::Object>> listGun;
  int numberGunShot = 4;
  engine::Ref<EnemyBullet> bulletPrefabs;
  float startDelay = 0, timeAttack = 5, endDelay = 0;
  float minBulletInterval = 0, maxBulletInterval = 0.2f;
  float gunPosRandom = 1, minDistance = 0, maxDistance = 0;
  engine::Ref<engine::Object> fxWarning, fxWarningGround;  // at a gun, and 3 below it
  engine::Ref<engine::Object> effectGun;
  engine::Vec2 offsetFx;
  float rotateFx = 0;
  engine::Vec3 scale{1, 1, 1};

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEActiveSkill() override;
  engine::Routine SpawnWarning(engine::Vec2 gun);
  void ShotBullet(engine::Vec2 start);
  void PlayFx(engine::Vec2 start);
};

struct PosShoot {  // a rack of rockets
  std::vector<engine::Ref<engine::Object>> gunPos;
  std::vector<engine::Ref<engine::SpriteRenderer>> iconRocket;  // of each gun
  engine::Ref<engine::Object> Warning;
  engine::Vec2 topRight, bottomLeft;  // where they come down, around the skill
  void Fields(engine::FieldList& f);
};

struct PointPosShoot {
  PosShoot listPos;
  void Fields(engine::FieldList& f);
};

// Marks some of its racks, which then fire into their zones.
class Boss24WheelRocketSkill : public Boss24WheelSkill {
 public:
  std::vector<PointPosShoot> configPointShoot;
  int numberPointShot = 1;
  WindingShot shot;
  float startDelay = 3, endDelay = 2;
  float timeAttack = 5, rocketInterval = 0.1f;  // each rocket uses up the second of the first
  float firePosOffset = 1;

  void Stop() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEActiveSkill() override;
  void ShotBullet(engine::Vec2 start, const PosShoot& rack);
  engine::Routine TurnOffIcon(engine::Ref<engine::SpriteRenderer> icon);
};

}  // namespace ZD
