/*
 * Turns points into cells and tells which cells are free, joined or in a straight line. One number
 * for each cell holds both facts: 0 is blocked, any other is free and, after FindRegions, names
 * the region. SetFree spoils these numbers, so FindRegions has to follow before regions are
 * compared. Steps to neighbours check no bounds and rely on the blocked rim.
 */
#include "engine/ai/path_map.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

PathMap::PathMap(const Box& area, float cellSize) : size(cellSize) {
  Vec2 cells = area.Size() / size;
  // An area of 11 by 20 with cells of 0.5 gets 22 + 2 columns and 40 + 2 rows.
  columns = static_cast<int>(std::ceil(cells.x)) + 2;
  rows = static_cast<int>(std::ceil(cells.y)) + 2;
  corner = area.min - Vec2{size, size};
  regions.resize(Count());
}

int PathMap::CellAt(Vec2 point) const {
  Vec2 cells = (point - corner) / size;
  // Stays off the rim: a point on the far border would otherwise fall into it.
  float column = std::clamp(cells.x, 1.0f, static_cast<float>(columns - 2));
  float row = std::clamp(cells.y, 1.0f, static_cast<float>(rows - 2));
  return static_cast<int>(row) * columns + static_cast<int>(column);
}

Vec2 PathMap::Center(int cell) const {
  return corner + Vec2{static_cast<float>(cell % columns) + 0.5f, static_cast<float>(cell / columns) + 0.5f} * size;
}

void PathMap::FindRegions() {
  // Free cells become -1, not yet numbered, so that one test for 0 or more skips blocked and
  // numbered ones alike.
  for (int& region : regions) region = region ? -1 : 0;
  int count = 0;
  for (int first = 0; first < Count(); ++first) {
    if (regions[first] >= 0) continue;
    regions[first] = ++count;
    open.push_back(first);
    while (!open.empty()) {
      int cell = open.back();
      open.pop_back();
      // Sides are enough, as the search takes a diagonal only where both cells beside it are free.
      for (int next : {cell + 1, cell - 1, cell + columns, cell - columns}) {
        if (regions[next] >= 0) continue;
        regions[next] = count;
        open.push_back(next);
      }
    }
  }
}

// Looks at one ring of cells after another, until the next one must lie farther than what was found.
int PathMap::NearestFree(Vec2 point, int region) const {
  if (regions.empty()) return -1;
  int middle = CellAt(point), column = middle % columns, row = middle / columns;
  int best = -1;
  float nearest = std::numeric_limits<float>::max();
  auto look = [&](int x, int y) {
    int cell = y * columns + x;
    if (region ? regions[cell] != region : !regions[cell]) return;
    float distance = (Center(cell) - point).SquaredLength();
    if (distance >= nearest) return;
    nearest = distance;
    best = cell;
  };
  for (int ring = 0; ring < std::max(columns, rows); ++ring) {
    // No center in this ring is nearer than this. With cells of 0.5 and a find 0.6 away, ring 2 is
    // still looked at (0.5), ring 3 no more (1.0).
    float least = (static_cast<float>(ring) - 1) * size;
    if (best >= 0 && least > 0 && least * least > nearest) break;
    int left = column - ring, right = column + ring, bottom = row - ring, top = row + ring;
    for (int x = std::max(left, 1); x <= std::min(right, columns - 2); ++x) {
      if (bottom >= 1) look(x, bottom);
      if (top <= rows - 2) look(x, top);
    }
    // Without the corners, which the rows above have covered.
    for (int y = std::max(bottom + 1, 1); y <= std::min(top - 1, rows - 2); ++y) {
      if (left >= 1) look(left, y);
      if (right <= columns - 2) look(right, y);
    }
  }
  return best;
}

bool PathMap::IsStraightFree(Vec2 from, Vec2 to) const {
  int cell = CellAt(from), last = CellAt(to);
  Vec2 start = (from - corner) / size, way = (to - from) / size;
  int column = cell % columns, row = cell / columns;
  // The number of borders the line crosses. Counting them ends the loop however the fractions
  // round.
  int steps = std::abs(last % columns - column) + std::abs(last / columns - row);
  // How much of the line lies between two borders, and before the next one.
  constexpr float NEVER = std::numeric_limits<float>::max();
  float perColumn = way.x == 0 ? NEVER : 1 / std::abs(way.x), perRow = way.y == 0 ? NEVER : 1 / std::abs(way.y);
  auto first = [](float at, int line, float length, float per) {
    float rest = length < 0 ? at - static_cast<float>(line) : static_cast<float>(line + 1) - at;
    return length == 0 ? NEVER : rest * per;
  };
  // As fractions of the line: from 2.25 going 4 columns right, the first border comes at 0.75 / 4
  // = 0.1875, the next ones 0.25 apart.
  float nextColumn = first(start.x, column, way.x, perColumn), nextRow = first(start.y, row, way.y, perRow);
  int across = way.x < 0 ? -1 : 1, along = way.y < 0 ? -columns : columns;
  for (cell = row * columns + column;; --steps) {
    if (!IsFree(cell)) return false;  // at the latest on the rim
    if (steps <= 0) return true;
    if (nextColumn < nextRow) {
      cell += across;
      nextColumn += perColumn;
    } else {
      cell += along;
      nextRow += perRow;
    }
  }
}

}  // namespace engine
