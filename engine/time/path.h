// A way through points, walked by its length: half of the way is the same distance from both ends.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/time/block_pool.h"

namespace engine {

enum class EPath {
  Straight,
  CatmullRom,  // bends through every point
  Bezier       // after the start come two handles and an end, again and again
};

// The points of a path: any list of places.
class Waypoints : public std::vector<Vec3, BlockAllocator<Vec3>> {
 public:
  Waypoints(std::initializer_list<Vec3> places) : vector(places) {}
  template <class List>
  Waypoints(const List& places) : vector(std::begin(places), std::end(places)) {}
};

class Path {
 public:
  Path() = default;
  // The first point is the start. A closed path leads back to it.
  Path(Waypoints points, EPath kind, bool closed = false);
  Path(const Vec3& start, Waypoints points, EPath kind, bool closed = false);

  float Length() const { return lengths.empty() ? 0 : lengths.back(); }
  Vec3 At(float share) const;                            // of the length, 0 to 1
  Vec2 Heading(float share, float lookAhead = 0) const;  // towards a point that share of the path further on
  int WaypointAt(float share) const;                     // the last one passed; the start is 0

 private:
  struct Stretch {
    Vec3 start, leaving, entering, end;  // a cubic Bézier curve with its two handles
    Vec3 At(float t) const;
  };

  void Measure(bool straight);

  Vec3 start;
  std::vector<Stretch, BlockAllocator<Stretch>> stretches;
  std::vector<float, BlockAllocator<float>> lengths;  // up to the end of each sample; every stretch has as many
};

}  // namespace engine
