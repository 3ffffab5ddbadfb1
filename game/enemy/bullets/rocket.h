// Steers itself to a point or after its target, ever more sharply, and bursts there. It may mark the place on the
// ground beforehand. Launchers set it up and then call Init.
#pragma once

#include "engine/core/math.h"
#include "engine/time/timer.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

class Rocket : public EnemyBullet {
 public:
  float speed = 0;  // units a second

  bool FollowTarget = false;  // else it goes for the place where the target was
  float FollowTime = -1;      // seconds until it flies straight on; never at 0 and below
  engine::Vec2 TargetOffset;  // from the target, or from the point it was sent to
  bool DestroyWhenReachTarget = true;
  float DestroyDeltaDistance = 0.1f;

  bool CanRotate = true;
  float StartRotateAcceleration = 0, RotateAcceleration = 0.1f;  // how sharply it turns, and how that grows

  bool haveForce = false;  // begins with a straight push
  float speedWhenSpawn = 8, timeReturnSpeed = 0.5f;
  float TimeRocketAlive = -1;  // seconds at most; endless at 0 and below

  bool UseAttackWarning = false;
  float HideAttackWarningTime = -1;  // seconds; at 0 and below the mark stays until the burst
  engine::Ref<engine::Object> AttackWarningPrefab, ExplosionFXPrefab, DestroyedMarkPrefab;
  engine::Ref<engine::Object> FX, SmokeAnchor;  // the trail, and the tail that it comes from

  engine::Callback<> OnDestroyCallback;  // of who launched it

  void SetDestination(engine::Vec2 point) { destination = point + TargetOffset; }
  void Init();
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnStep() override;
  void OnFar() override {}
  void OnDisabled() override;

 private:
  bool HasArrived() const;
  void Steer();
  void FollowSmoke();
  void HideWarning();

  engine::Vec2 destination;
  engine::LifeRef<engine::Object> smoke, warning;
  engine::TimerGroup timers;  // of this flight
  float sharpness = 0, turnTime = 0, flightTime = 0;
  bool follows = false, steers = false;
};

}  // namespace ZD
