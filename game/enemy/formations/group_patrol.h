// What marching groups share: their ranks, and their course.
#pragma once

#include <vector>

#include "game/units/enemy.h"

namespace ZD {

// A grid of places around the group's own, row by row.
std::vector<engine::Vec2> Ranks(int columns, int rows, engine::Vec2 space);

// From point to point; every patrol begins at the path's first.
class PatrolCourse {
 public:
  // A closed path goes round; on another one the group turns back at the ends.
  engine::Vec3 Next(PatrolType type, const std::vector<engine::Vec3>& path, const engine::Box& box, bool isClosed);

 private:
  int point = 0, step = 1;
};

}  // namespace ZD
