// Steers itself to a point or after its target, ever more sharply, and bursts there. It may mark the place on the
// ground beforehand. Launchers set it up, with `bulletSpeed`, and then call Init.
#pragma once

#include "engine/core/math.h"
#include "engine/time/timer.h"
#include "game/enemy/ai/movers/steering.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

class Rocket : public EnemyBullet {
 public:
  bool FollowTarget = false;  // else it goes for the place where the target was
  float FollowTime = -1;      // seconds until it flies straight on; never at 0 and below
  engine::Vec2 TargetOffset;  // from the target, or from the point it was sent to
  bool DestroyWhenReachTarget = true;
  float DestroyDeltaDistance = 0.1f;

  bool CanRotate = true;
  float StartRotateAcceleration = 0, RotateAcceleration = 0.1f;  // how sharply it turns, and how that grows

  bool haveForce = false;  // begins with a straight push
  float speedWhenSpawn = 8, timeReturnSpeed = 0.5f;
  float TimeRocketAlive = -1;  // seconds at most; without a limit of its own at 0 and below

  bool UseAttackWarning = false;
  float HideAttackWarningTime = -1;  // seconds; at 0 and below the mark stays until the burst
  engine::Ref<engine::Object> AttackWarningPrefab, ExplosionFXPrefab, DestroyedMarkPrefab;
  engine::Ref<engine::Object> FX, SmokeAnchor;  // the trail, and the tail that it comes from

  // Of who launched it: called as it bursts, with what they noted.
  engine::Callback<int> OnDestroyCallback;
  int Data = 0;

  void SetDestination(engine::Vec2 point);  // without one it flies straight on
  engine::Vec2 Destination() const { return flight.destination; }
  virtual void Init();
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& original) override;
  void OnFrame() override;  // steers
  void OnStep() override;   // moves
  void OnFar() override {}
  void OnDisabled() override;

 protected:
  virtual void Aim();                           // sets its destination, at the launch and while it follows
  virtual void Reach() { Despawn(); }           // it is at its destination
  virtual float TurnCap(float distance) const;  // degrees in a frame, that far from its destination
  virtual void Burst();                         // what is seen of its end
  void FollowSmoke();
  bool IsPushed() const { return haveForce && flight.time <= timeReturnSpeed; }

  struct Flight {
    engine::Vec2 destination, velocity;
    Steering steering;
    float time = 0;  // since the launch
    bool hasDestination = false, follows = false, steers = false, hasBurst = false;
    engine::LifeRef<engine::Object> smoke;
    Mark warning;
  };
  Flight flight;

 private:
  bool HasArrived() const;
  void Steer();
  void StopFollowing();

  engine::TimerGroup timers;  // of this flight
};

// Flies through the vehicle's range and its shots.
class RocketEnemy : public Rocket {
 public:
  void OnEnter(engine::Collider& other) override;
};

// Lets a trail of smoke end by itself; it goes back to its pool then.
void EndTrail(engine::Object* smoke);

}  // namespace ZD
