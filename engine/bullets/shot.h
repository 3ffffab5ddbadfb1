// What every weapon that fires bullets shares: the bullet, its speed and how its flight changes.
#pragma once

#include "engine/bullets/bullet.h"

namespace engine {

class ShotBase : public Component {
 public:
  Ref<Object> bulletTemplate;
  int bulletCount = 10;
  float bulletSpeed = 2;        // units a second
  float accelerationSpeed = 0;  // units a second, each second
  float accelerationTurn = 0;   // degrees a second
  bool pausesAndResumes = false;
  float pauseTime = 0, resumeTime = 0;  // seconds after the launch
  bool isShooting = false;

  // A flight with these settings, for BulletBase::Launch. Homing and waves are the caller's to add.
  Flight MakeFlight(float speed, float angle) const;

  void Fields(FieldList& f) override;
  // Extend it by calling this one: it clears the shooting flag.
  void OnDisabled() override;
};

// Angles of patterns, in degrees counter-clockwise from +y.
// A fan that alternates outwards: base, base + step, base - step, base + 2 steps...
float FanAngle(int index, float base, float step);
// A fan from its most counter-clockwise bullet to the other side.
float SortedFanAngle(int index, int count, float base, float step);
// From one place to another.
float AngleTo(Vec2 from, Vec2 to);

}  // namespace engine
