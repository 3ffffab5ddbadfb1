// The guns of the coal cannon. Two of them fire otherwise in its second phase.
#pragma once

#include "engine/time/curve.h"
#include "game/enemy/weapons/patterns/endless_guns.h"

namespace engine {
class Animator;
}

namespace ZD {

class MiniBoss14;

// Templates call its muzzle flash fxGun.
class MiniBoss14Gun : public EndlessGun {
 public:
  void Fields(engine::FieldList& f) override;
};

enum class ECoalType { Phase1, Phase2 };

// Winds up, fires waves of rings that turn with each bullet, rests, and begins again until it is stopped.
class CoalShot : public MiniBoss14Gun {
 public:
  struct Rings {
    int waves = 3, directions = 4, volleys = 4;
    float step = 1;  // degrees after each bullet
  };
  engine::Ref<MiniBoss14> boss;  // without one, or with debugSkill, currenPhase holds
  bool debugSkill = false;
  ECoalType currenPhase = ECoalType::Phase1;
  Rings phase1, phase2{.step = 3};
  float animDelay = 4, bulletRate = 0.2f, waveRate = 1.5f, attackDelay = 2;
  engine::Ref<engine::Object> baseGunTransform;  // the barrel
  bool lockRotation = false;                     // the rings don't turn with it
  bool useCurveSpeed = false;                    // bullets glide to MaxDistance, at angles from +x
  engine::Curve curveSpeed;

  engine::Ref<engine::Animator> anim;  // runs ever faster from the first wind-up on
  std::string animBoolTrigger;
  float maxAnimSpeed = 4, animIncreaseSpeed = 1;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& original) override;
  void OnFrame() override;

 private:
  engine::Routine Cycle();
  engine::Routine Wave(Rings rings);
  void ShotBullet(float direction, const engine::Vec3& from);

  bool animPreparing = false;
};

// Bullets slide straight ahead to one point, and scatter from there.
class MiniBoss14BulletGun : public MiniBoss14Gun {
 public:
  struct Waves {
    int count = 3, bullets = 5;
    float straightDistance = 5, randomAngle = 30, firstSpeed = 3.5f, secondSpeed = 5;
  };
  struct Settings {
    engine::Ref<MiniBoss14> boss;
    float waveDelay = 2, bulletRate = 0.1f;
    Waves phase1, phase2{.firstSpeed = 4, .secondSpeed = 6};
    void Fields(engine::FieldList& f);
  };
  Settings settings;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Fire(Waves waves);
  void Slide(const engine::Vec3& from, const engine::Vec3& to, const Waves& waves);
};

// A flame that swings from side to side, with bullets streaming along it.
class MiniBoss14FlameGun : public MiniBoss14Gun {
 public:
  engine::Ref<engine::Object> childFx;  // the flame, with its particles
  float bulletRate = 0.1f, shotTime = 0;
  float waveAngle = 30;    // the whole swing
  float rotateSpeed = 15;  // half swings a second

  using Weapon::Attack;
  void Attack() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { childFx->SetActive(isShooting); }
  void OnLateFrame() override;

 private:
  engine::Routine Stream();

  float swing = 0, multiple = 1, t = 0;
};

}  // namespace ZD
