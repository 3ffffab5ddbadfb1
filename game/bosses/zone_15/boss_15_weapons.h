// The fort's flame wheel and its ring of rockets. Once begun they go on by themselves, as far as their lamp sees.
#pragma once

#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/bullets/rockets/zig_zag.h"
#include "game/enemy/weapons/patterns/endless_guns.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class Boss15DetectZone;

class LampWeapon : public EndlessGun {
 public:
  engine::Ref<Boss15DetectZone> detectZone;

  void Fields(engine::FieldList& f) override;
};

enum class RotateDir { ClockWise, CounterClockWise };

// Spins ever faster while the vehicle is in the light. Unseen bullets stream along its flame, which points down.
class FlameGunBoss15 : public LampWeapon {
 public:
  engine::Ref<engine::ParticleSystem> childFx;
  engine::Ref<engine::Object> firePos, gunBase;
  RotateDir rotateDirection = RotateDir::ClockWise;
  float bulletRate = 0.1f;
  float startRotateSpeed = 20, rotateSpeedIncereasePerSecond = 20, maxRotateSpeed = 180;
  float currentRotateSpeed = 0;

  using Weapon::Attack;
  void Attack() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  engine::Routine Stream();
  void Burn(bool on);
  bool shotting = false;
};

// Swerves about until it bursts.
class RocketBoss15 : public EnemyBullet {
 public:
  void SetUpRocket(const ZigZag& how);
  void OnFrame() override;
  void OnFar() override {}

 private:
  ZigZag course;
  float t = 0;
};

// Empties its tubes one by one. The first wave leaves at once; for each further one it must see the vehicle.
class RocketLaunchBoss15 : public LampWeapon {
 public:
  std::vector<engine::Ref<engine::Object>> rocketPos;  // each shows a loaded rocket
  engine::Vec2 drawPos;                                // their middle
  engine::Ref<engine::Object> warningObj;
  float warningTime = 3;
  float wave1Delay = 0, wave2Delay = 0, wave1RocketInterval = 0, wave2RocketInterval = 0;
  ZigZag course;

  using Weapon::Attack;
  void Attack() override;  // also takes it back to the first phase
  void GoPhase2();
  void Stop() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Launch();
  engine::Routine IEReload();
  void _ShotBullet(engine::Vec2 tube);
  void Warn(bool show);
  float waveDelay = 0, rocketInterval = 0;
};

}  // namespace ZD
