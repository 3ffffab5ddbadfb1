// Rockets that differ from the plain one in where they go, how they turn or when they burst.
#pragma once

#include "game/enemy/bullets/rockets/rocket.h"

namespace ZD {

// Kinds that their launchers know by name.
class RocketNewQuorr : public Rocket {};
class RocketBoss14 : public Rocket {};
class RocketHaveForce : public Rocket {};

// Turns at the same rate, however near and fast it is.
class NewRocketBullet : public Rocket {
 protected:
  float TurnCap(float distance) const override;
};

// Flies on for a moment after what ends others.
class Boss13RocketMini : public Rocket {
 public:
  float waitTimeDespawn = 0;

  void Despawn() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine BurstLater();
  engine::RoutineHandle bursting;
};

// Goes for a point, not for its target, and leaves something there.
class RocketToTargetPos : public Rocket {
 public:
  engine::Vec2 targetPos;
  engine::Ref<engine::Object> FXPrefabDeLai;  // where it arrives

  RocketToTargetPos() { speedWhenSpawn = 3; }
  // Marks the point, flies straight for a time between the two, and only then steers, at that speed.
  void WaitFirst(engine::Object* chased, float timeOfChase, float timeMin, float timeMax, float speed);
  void Fields(engine::FieldList& f) override;

 protected:
  void Aim() override { SetDestination(targetPos); }
  void Reach() override;

 private:
  engine::Routine SteerLater(float seconds, float speed);
};

// Needs no launcher: any gun may fire it. It finds the target of who did, and ends at that gun's range.
class RocketX : public Rocket {
 public:
  engine::LifeRef<engine::Object> Target;  // in place of that
  float RotationSpeed = 90;

  RocketX() { StartRotateAcceleration = 1; }
  void Init() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnFar() override { EnemyBullet::OnFar(); }

 protected:
  float TurnCap(float distance) const override { return Rocket::TurnCap(distance) * RotationSpeed / Steering::RATE; }
};

}  // namespace ZD
