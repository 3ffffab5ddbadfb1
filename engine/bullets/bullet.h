// The flight of a bullet: straight, curved, waving or homing. Thousands fly at once, so all of them are moved
// in one go, and a plain bullet costs no call of its own.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/core/object.h"

namespace engine {

enum class ECourse {
  Turning,  // by `turn` degrees a second; 0 flies straight
  Waving,   // swings around a base angle, which turns by `turn`
  Homing,   // turns towards the target while that is active
};

struct Flight {
  float speed = 0;         // units a second
  float angle = 0;         // degrees; 0 flies to +y
  float acceleration = 0;  // units a second, each second
  float turn = 0;          // degrees a second
  ECourse course = ECourse::Turning;
  LifeRef<Object> target;
  float homingSpeed = 0;  // degrees a second at most
  float waveSpeed = 0;    // radians in 100 frames
  float waveRange = 0;    // degrees from side to side
  // Seconds after the launch between which the bullet stands still.
  float pauseTime = 0, resumeTime = 0;
};

class BulletBase : public Component {
 public:
  // Faces the angle and makes the first move at once; the rest follows once a frame until the bullet is
  // disabled.
  void Launch(const Flight& flight);
  bool IsShooting() const { return isShooting; }
  float bulletSpeed = 0;  // the current one; may be written in flight

  // OnFar is called in each frame in which the bullet is farther from the start than the distance, however it
  // is moved. There is no limit at 0 or less.
  void LimitDistance(const Vec3& start, float distance);
  virtual void OnFar() {}

  void EndFlight();  // and the limit: it stays where it is

  // Extend it by calling this one: it ends the flight.
  void OnDisabled() override { EndFlight(); }

 private:
  friend class Bullets;
  bool isShooting = false;
  int place = -1;  // among those that are looked after
};

}  // namespace engine
