// Moves all bullets of a world, once a frame.
#pragma once

#include <memory>
#include <vector>

#include "engine/bullets/bullet.h"
#include "engine/core/world.h"

namespace engine {

class Bullets {
 public:
  explicit Bullets(World& world) {
    world.At(EPhase::Frame, [this] { MoveAll(); });
  }

  void Launch(BulletBase& bullet, const Flight& flight);
  void LimitDistance(BulletBase& bullet, const Vec3& start, float distance);
  void Remove(BulletBase& bullet);
  void MoveAll();

 private:
  // What only bullets need that don't just fly straight.
  struct Course {
    Flight flight;
    float baseAngle = 0, elapsed = 0;
    int frames = 0;
  };
  struct Flying {
    BulletBase* bullet = nullptr;
    float angle = 0;
    Vec2 heading;  // of the angle
    float acceleration = 0;
    int launchFrame = 0;
    Vec3 start;
    float squaredLimit = 0;  // of the distance to the start; none at 0
    std::unique_ptr<Course> course;
  };

  Flying& Find(BulletBase& bullet);
  static void Move(Flying& flying, float seconds);
  static bool Steer(Course& course, Transform& transform, float seconds);

  std::vector<Flying> all;
  std::vector<Ref<BulletBase>> far;
};

}  // namespace engine
