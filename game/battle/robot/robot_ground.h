// Where the vehicle can drive, as the robot has seen it: points half a map's cell apart, so that one lies in the middle
// of each gap. The enemies' grid of ways is no use here: other things stop them, and they can't shoot their way
// through.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "engine/core/math.h"

namespace engine {
class Collider;
}

namespace ZD {

class RobotGround {
 public:
  using Way = std::vector<engine::Vec2>;  // point by point, from the start; empty when there is none
  static constexpr float STEP = 0.32f, ANY_LENGTH = 1e5f;

  RobotGround(const engine::Box& area, float vehicleRadius);
  const engine::Box& Area() const { return area; }
  void Look(const engine::Box& part);  // at what stands there now
  bool IsFree(engine::Vec2 place) const { return points[IndexOf(place)].ground == EGround::Free; }
  float FreeLength(engine::Vec2 from, engine::Vec2 direction, float most) const;

  // To the nearest place that will do, around what stands or, if that is much shorter, through what breaks.
  Way FindWay(engine::Vec2 from, const std::function<bool(engine::Vec2)>& willDo, float longest = ANY_LENGTH);
  Way FindWayToward(engine::Vec2 from, engine::Vec2 goal);  // as near as it gets
  void Shun(engine::Vec2 place);                            // it got no further there: later ways go around if they can

  bool Visit(engine::Vec2 place);  // true when it hasn't been near before
  bool WasNear(engine::Vec2 place) const { return visited[BlockOf(place)]; }

 private:
  enum class EGround : uint8_t { Free, Breaks, Wall };
  struct Point {
    EGround ground = EGround::Wall;
    uint8_t shunned = 0;
    int search = 0, cost = 0, before = 0;  // of the last search that came here
  };

  int IndexOf(engine::Vec2 place) const;
  int BlockOf(engine::Vec2 place) const;
  engine::Vec2 PlaceOf(int index) const;
  template <class Visitor>
  void ForPoints(const engine::Box& part, Visitor visit);
  void Enter(const engine::Collider& collider, const engine::Box& part);
  Way WayTo(int index) const;

  engine::Box area;
  engine::Vec2 origin;
  float radius;
  int columns, rows, searches = 0;
  std::vector<Point> points;  // the outermost stay walls, so that searches need no other border
  std::vector<bool> visited;
};

}  // namespace ZD
