// Looks for the shortest way between two cells of a map, a little at a time.
#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "engine/ai/path_map.h"

namespace engine {

class PathSearch {
 public:
  // The cells must hang together.
  void Begin(const PathMap& map, int from, int to);
  // Looks at so many cells at most, and takes them from `budget`. True once it has arrived.
  bool Continue(const PathMap& map, int& budget);
  // The corners after the start, straightened: none between them can be left out.
  void TakeCorners(const PathMap& map, std::vector<Vec2>& into) const;

 private:
  static constexpr int STRAIGHT = 5, DIAGONAL = 7;  // nearly the root of 2
  static constexpr int QUEUES = 16;                 // a power of two above the most that an estimate can grow in a step

  struct Cell {
    uint32_t round = 0;  // of the search that has last seen it
    int cost = 0;        // from where the search began
    int from = 0;        // the cell before
    bool isDone = false;
  };
  void Open(int place, int cost, int from, int estimate);
  int Estimate(int column, int row) const;  // of the way left

  // It goes from the goal to the start, so that the way back leads forward.
  int start = 0, goal = 0, columns = 0;
  int startColumn = 0, startRow = 0;
  uint32_t round = 0;
  std::vector<Cell> cells;
  std::array<std::vector<int>, QUEUES> queues;  // open cells by their estimated length of the whole way
  int length = 0, waiting = 0;                  // the running estimate, and how many cells are open
};

}  // namespace engine
