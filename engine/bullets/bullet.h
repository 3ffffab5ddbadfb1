// The flight of a bullet: straight, curved, waving or homing. Thousands fly at once, so all of them are moved
// in one go, and a plain bullet costs no call of its own.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {

class Bullets;
class Object;

struct Flight {
  float speed = 0;         // units a second
  float angle = 0;         // degrees; 0 flies to +y
  float acceleration = 0;  // units a second, each second
  float turn = 0;          // degrees a second
  // Homing turns towards the target, by at most so many degrees a second, while the target is active.
  Object* target = nullptr;
  float homing = 0;
  // Waving swings over `waveRange` degrees around the base angle. Homing goes before it.
  float waveSpeed = 0, waveRange = 0;
  // Seconds after the launch between which the bullet stands still.
  float pauseTime = 0, resumeTime = 0;
};

class BulletBase : public Component {
 public:
  // Faces the angle and makes the first move at once; the rest follows once a frame until the bullet is
  // disabled.
  void Launch(const Flight& flight);
  bool IsShooting() const { return place >= 0; }
  void Stop();

  float bulletSpeed = 0;  // the current one; may be written in flight

  // OnFar is called once the bullet is farther from the start than the distance, launched or moved otherwise.
  // None at 0 or less.
  void LimitDistance(const Vec3& start, float distance);
  virtual void OnFar() {}

  // Extend them by calling these.
  void OnDisabled() override;

 private:
  friend class Bullets;
  int place = -1, limitPlace = -1;  // in the lists of those in flight and of those with a limit
};

}  // namespace engine
