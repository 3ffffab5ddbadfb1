// Turn a gun, a turret's head or whatever carries a muzzle to a target, no faster than they can. Skills switch them on
// and off around their attacks; when to shoot is theirs to say.
#pragma once

#include "engine/core/math.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD {

class Enemy;

// What the kinds share. They differ in how they begin and where their target comes from.
class TurningAim : public engine::Component {
 public:
  engine::Ref<Enemy> Agent;                 // whose target it aims at
  engine::Ref<engine::Object> Transformer;  // what turns; its own object unless said
  engine::LifeRef<engine::Object> Target;
  float RotationSpeed = 45;  // degrees a second
  float OffsetRotation = 0;  // of the muzzle from the up axis
  bool LimitRotation = false;
  float StartAngle = 180, MinAngle = 90, MaxAngle = 270;  // in its parent; 180 looks down
  float Delay = 1;                                        // seconds until it begins
  bool aimingOnStart = true;

  virtual void Active() { aiming = true; }
  virtual void Deactivate() { aiming = false; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;

 protected:
  virtual void FindTarget();
  virtual float LocalAngle() const { return engine::Angle360(Transformer->transform.LocalAngle()); }
  engine::Routine BeginAfterDelay();
  void TurnTo(engine::Vec2 direction, float offsetRotation);
  engine::Vec2 WayToTarget() const { return Target->transform.Position() - Transformer->transform.Position(); }
  bool aiming = true;
};

// Begins each life at its start angle.
class AimingController : public TurningAim {
 public:
  void OnEnabled() override;

 protected:
  virtual engine::Routine Begin();
};

// On a body whose bones move: the base of its bullets follows a bone, and the gun looks ahead while nobody aims it.
class SpineSkelectonAimingController : public AimingController {
 public:
  engine::Ref<engine::Object> bulletBaseTransform, bulletBase;  // the point that moves, and what is kept on it

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;

 private:
  engine::Vec3 offSet;
};

// Of the player's towers, whose detector says the target.
class TowerPlayerAimingController : public AimingController {
 protected:
  void FindTarget() override {}
  engine::Routine Begin() override;
};

// Begins as it stands, and without a delay at once.
class AimingByQuorr : public TurningAim {
 public:
  void OnEnabled() override;
};

// The same with limits that may lie on both sides of 0.
class VerticalAiming : public AimingByQuorr {
 public:
  bool useNegativeAngle = false;

  float Direction() const { return dir; }  // to the target when it last looked, counter-clockwise from +x

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 protected:
  float LocalAngle() const override { return InRange(Transformer->transform.LocalAngle()); }

 private:
  float InRange(float angle) const;
  float dir = 0;
};

}  // namespace ZD
