/*
 * Lays out a group's slots and picks its next patrol goal, remembering between calls only the
 * point and the direction.
 */
#include "game/enemy/formations/group_patrol.h"

#include "engine/time/random.h"
#include "game/core/utils/geometry.h"

namespace ZD {

using engine::Vec2;

std::vector<Vec2> Ranks(int columns, int rows, Vec2 space) {
  const Vec2 corner = Vec2{space.x * float(columns - 1), space.y * float(rows - 1)} / 2;
  std::vector<Vec2> places;
  for (int row = 0; row < rows; ++row)
    for (int column = 0; column < columns; ++column)
      places.push_back(Vec2{space.x * float(column), space.y * float(row)} - corner);
  return places;
}

engine::Vec3 PatrolCourse::Next(PatrolType type, const std::vector<engine::Vec3>& path, const engine::Box& box,
                                bool isClosed) {
  if (type == PatrolType::RandomInBox) return Utils::RandomPlace(box);
  const int count = static_cast<int>(path.size());
  if (type == PatrolType::RandomInPath) return path[engine::RandomInt(0, count)];
  // It steps before it reads, so the first goal is path[1]. An open path of three gives 1, 2, 1,
  // 0, 1. The path must not be empty.
  point = (point + step) % count;
  if (!isClosed && (point == 0 || point == count - 1)) step = -step;
  return path[point];
}

}  // namespace ZD
