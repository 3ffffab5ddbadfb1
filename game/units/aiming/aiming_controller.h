// Turns a gun, a turret's head or whatever carries a muzzle to a target, no faster than it can. Skills switch it on and
// off around their attacks; when to shoot is theirs to say.
#pragma once

#include <optional>

#include "engine/core/math.h"
#include "game/units/enemy.h"

namespace ZD {

class AimingController : public engine::Component {
 public:
  engine::Ref<Enemy> Agent;                 // whose target it aims at; none when somebody else sets the target
  engine::Ref<engine::Object> Transformer;  // what turns; its own object unless said
  engine::LifeRef<engine::Object> Target;
  float RotationSpeed = 45;  // degrees a second
  float OffsetRotation = 0;  // of the muzzle from the up axis
  bool LimitRotation = false;
  std::optional<float> StartAngle;      // in its parent, as are these two
  float MinAngle = 90, MaxAngle = 270;  // 180 looks down
  bool useNegativeAngle = false;        // for limits on both sides of 0
  float Delay = 1;                      // seconds until it begins
  bool aimingOnStart = true;

  virtual void Active() { aiming = true; }
  virtual void Deactivate() { aiming = false; }
  float Direction() const;  // to the target, counter-clockwise from +x

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;

 protected:
  void TurnTo(engine::Vec2 direction, float offsetRotation);
  bool aiming = false;

 private:
  engine::Routine BeginLater();
};

// On a body whose bones move: the base of its bullets follows a bone, and the gun looks ahead while nobody aims it.
class SpineSkelectonAimingController : public AimingController {
 public:
  engine::Ref<engine::Object> bulletBaseTransform, bulletBase;  // the point that moves, and what is kept on it

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  engine::Vec3 offSet;
};

}  // namespace ZD
