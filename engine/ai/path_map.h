// The ground in small cells, free or blocked, and which free ones hang together.
#pragma once

#include <vector>

#include "engine/core/math.h"

namespace engine {

class PathMap {
 public:
  PathMap() = default;
  PathMap(const Box& area, float cellSize);

  // Cells stand in rows, with a blocked rim around the area, so that each of the area has eight neighbours.
  int Columns() const { return columns; }
  int Rows() const { return rows; }
  int Count() const { return columns * rows; }
  int CellAt(Vec2 point) const;  // the nearest one when the point lies outside
  Vec2 Center(int cell) const;

  void SetFree(int cell, bool free) { regions[cell] = free; }
  void FindRegions();  // after changes
  bool IsFree(int cell) const { return regions[cell] != 0; }
  // Free cells of one region can reach each other.
  int Region(int cell) const { return regions[cell]; }

  // The free cell nearest to a point, in one region or in any; below 0 when there is none.
  int NearestFree(Vec2 point, int region = 0) const;
  bool IsStraightFree(Vec2 from, Vec2 to) const;

 private:
  int columns = 0, rows = 0;
  Vec2 corner;  // of the rim
  float size = 1;
  std::vector<int> regions;  // 0 for a blocked one
  std::vector<int> open;     // while regions are looked for
};

}  // namespace engine
