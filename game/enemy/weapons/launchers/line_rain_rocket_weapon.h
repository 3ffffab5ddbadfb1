// Again and again marks a long strip across the target, and lets rockets rain along it. In its second phase two.
#pragma once

#include <string>

#include "engine/core/math.h"
#include "game/enemy/bullets/missile.h"
#include "game/enemy/weapons/weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

// The look of one such rocket. Its smoke outlasts it.
class Rocket18 : public engine::Component, public Missile {
 public:
  engine::Ref<GameUnit> owner;  // its weapon says these two
  float timeDelay = 0;
  engine::Ref<engine::Object> icon;

  void Drop();
  GameUnit* Shooter() const override { return owner.Get(); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { icon->SetActive(true); }
};

class LineRainRocketWeapon : public Weapon {
 public:
  engine::Ref<engine::Animator> anim;
  std::string callTrigger;
  float phase1AttackInterval = 15, phase2AttackInterval = 8;  // before each salvo
  float phase2minStepAngle = 45;                              // between its two strips
  int currentPhase = 1;

  engine::Ref<engine::Object> lineWarningObj;
  float lineLength = 30, lineHeight = 3;
  float lineScaleDelay = 2;  // the lines grow so long
  float warningDelay = 2, timeLaunch = 5, endDelay = 2;
  int rocketPerSec = 10;

  float bulletFlyHigh = 10, rocketFlyTime = 3;
  float randomAngle = 20;  // of their fall
  float damageRadius = 2, exploseDelay = 0.2f, smokeDelay = 2;
  engine::Ref<engine::Object> fxFlyDown;

  using Weapon::Shot;
  void Shot() override;
  void GoPhase2();
  void Stop() override { StopRoutines(); }
  static float GetShotAngle(float angle) { return (angle - 180) * 0.5f + 225; }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Salvos();
  int SecondAngle(int first) const;
  engine::Routine Strip(float lineAngle);
  void ShotBullet(float shotAngle, engine::Vec2 endPos);
  engine::Routine CallFxExplose(engine::Vec2 pos);
  void DeadDamageAoe(engine::Vec2 pos);
  bool OwnerLives() const;

  float attackInterval = 10;
  engine::RoutineHandle salvos;
};

}  // namespace ZD
