#include "engine/ai/path_map.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

PathMap::PathMap(const Box& area, float cellSize) : size(cellSize) {
  Vec2 cells = area.Size() / size;
  columns = static_cast<int>(std::ceil(cells.x)) + 2;
  rows = static_cast<int>(std::ceil(cells.y)) + 2;
  corner = area.min - Vec2{size, size};
  regions.resize(Count());
}

int PathMap::CellAt(Vec2 point) const {
  Vec2 cells = (point - corner) / size;
  float column = std::clamp(cells.x, 1.0f, static_cast<float>(columns - 2));
  float row = std::clamp(cells.y, 1.0f, static_cast<float>(rows - 2));
  return static_cast<int>(row) * columns + static_cast<int>(column);
}

Vec2 PathMap::Center(int cell) const {
  return corner + Vec2{static_cast<float>(cell % columns) + 0.5f, static_cast<float>(cell / columns) + 0.5f} * size;
}

void PathMap::FindRegions() {
  for (int& region : regions) region = region ? -1 : 0;
  int count = 0;
  for (int first = 0; first < Count(); ++first) {
    if (regions[first] >= 0) continue;
    regions[first] = ++count;
    open.push_back(first);
    while (!open.empty()) {
      int cell = open.back();
      open.pop_back();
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
    if (x < 1 || y < 1 || x > columns - 2 || y > rows - 2) return;
    int cell = y * columns + x;
    if (region ? regions[cell] != region : !regions[cell]) return;
    float distance = (Center(cell) - point).SquaredLength();
    if (distance >= nearest) return;
    nearest = distance;
    best = cell;
  };
  for (int ring = 0; ring < std::max(columns, rows); ++ring) {
    float least = (static_cast<float>(ring) - 1) * size;
    if (best >= 0 && least > 0 && least * least > nearest) break;
    for (int along = -ring; along <= ring; ++along) {
      look(column + along, row - ring);
      if (ring > 0) look(column + along, row + ring);
      if (std::abs(along) == ring) continue;
      look(column - ring, row + along);
      look(column + ring, row + along);
    }
  }
  return best;
}

bool PathMap::IsStraightFree(Vec2 from, Vec2 to) const {
  constexpr float NEVER = std::numeric_limits<float>::max();
  int cell = CellAt(from), last = CellAt(to);
  Vec2 start = (from - corner) / size, way = (to - from) / size;
  int columnStep = way.x < 0 ? -1 : 1, rowStep = way.y < 0 ? -1 : 1;
  int column = cell % columns, row = cell / columns;
  int steps = std::abs(last % columns - column) + std::abs(last / columns - row);
  // When the line crosses the next border, as shares of its length.
  auto until = [](float at, int line, float length) {
    float border = static_cast<float>(length < 0 ? line : line + 1);
    return length == 0 ? NEVER : (border - at) / length;
  };
  for (;; --steps) {
    if (!IsFree(row * columns + column)) return false;
    if (steps <= 0) return true;
    if (until(start.x, column, way.x) < until(start.y, row, way.y))
      column += columnStep;
    else
      row += rowStep;
    if (column < 0 || row < 0 || column >= columns || row >= rows) return false;
  }
}

}  // namespace engine
