// Rockets that steer by a rule of their own, or along a path that they are given.
#pragma once

#include "engine/core/layers.h"
#include "engine/time/tween.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

class PerformanceSkill;

// Wanders on a turn rate that swings, then turns until it faces its target, and dashes. Its nose is its right axis.
class Boss17HomingRocket : public EnemyBullet {
 public:
  struct Course {
    float startMoveSpeed = 3, speedAcceleration = 1.5f;
    float maxBulletSpeed = 8;  // also the least turn rate, once it looks for its target
    float startRotateSpeed = 30, angleSpeedAcceleration = 30, maxRotateSpeed = 360;
    float offsetAngle = 0;    // of the nose, for facing
    float timeFlyRandom = 5;  // seconds of wandering
    float homingSpeed = 10;
    void Fields(engine::FieldList& f);
  };

  void SetUp(Weapon& firedBy, float strength, const Course& way);
  bool IsFacing() const;

  void OnFrame() override;
  void OnDisabled() override;

 private:
  void Wander();
  void Home();

  Course course;
  struct Flight {
    float t = 0, rotationSpeed = 0, multiple = 1;
    float searched = 0;  // degrees that it has turned to find its target
    bool randomFly = false, faced = false;
  };
  Flight flight;
};

// Flies straight for a moment, then rolls from one turn rate into the next.
class RocketZ20 : public EnemyBullet {
 public:
  float timeBeforRoll = 0;
  float startSpeed = 0, maxSpeed = 0, speedAcceleration = 0;  // a negative one slows it down to maxSpeed
  float angleChangeSpeed = 0;                                 // degrees a second, each second
  float minAngleSpeed = 0, maxAngleSpeed = 0;
  float minTimeRoll = 0, maxTimeRoll = 0;  // how long it holds a rate

  void Setup(Weapon& firedBy, float maxDistance, const engine::Vec3& startPosition) override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { ResetRoll(); }
  void OnFrame() override;

 private:
  void ResetRoll();
  void NextRoll();

  struct Roll {
    float moveSpeed = 0, timeBeforRoll = 0;
    float wRoll = 0, tRoll = 0;     // how long it holds this rate, and has
    float tLerp = 1, timeLerp = 0;  // how far it has eased into it, and in what time
    float angleSpeed = 0, targetAngleSpeed = 0;
  };
  Roll roll;
};

// Follows a path to its mark, and there hurts the vehicle and its cover. Its nose is its right axis.
class Boss24Rocket : public EnemyBullet {
 public:
  engine::Ref<engine::Object> Icon;
  engine::LayerMask Layers;

  // At its bulletSpeed. The mark goes with the rocket, however that ends.
  void ShotRocket(engine::Waypoints path, const engine::Curve& rocketCurve, engine::Ref<engine::Object> burst,
                  float radius, float scale, Mark warning);
  void Explose();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  engine::Ref<engine::Object> fxExplose;
  float exploseRadius = 0, fxScale = 1;
  Mark warningObj;
};

// Sends a rocket of a skill's on a winding way to a mark.
struct WindingShot {
  engine::Ref<Boss24Rocket> rocketPrefabs;
  engine::Curve rocketCurve;
  engine::Ref<engine::Object> fxExplose, warningObj;
  float exploseDamageRadius = 1, fxScale = 1;
  float firstCircleOffset = 0.3f;  // how much the way bends

  // It leaves over a point ahead of where it starts.
  void Send(const PerformanceSkill& skill, engine::Vec2 start, engine::Vec2 ahead, engine::Vec2 target,
            float speed) const;
  void Fields(engine::FieldList& f);
};

}  // namespace ZD
