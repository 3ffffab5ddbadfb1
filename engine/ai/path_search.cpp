/*
 * An A* search that spreads from the goal until it meets the start, in whole-number costs. Begin
 * sets it up, Continue may be called again and again with fresh budgets, and TakeCorners follows
 * the links once it has arrived. The map must not change in between.
 */
#include "engine/ai/path_search.h"

#include <algorithm>
#include <cstdlib>

namespace engine {

void PathSearch::Begin(const PathMap& map, int from, int to) {
  start = from;
  goal = to;
  columns = map.Columns();
  if (static_cast<int>(cells.size()) != map.Count()) cells.assign(map.Count(), {});
  for (auto& queue : queues) queue.clear();
  // Cells of earlier searches carry another round and count as unseen, so the array needs no
  // clearing.
  ++round;
  waiting = 0;
  startColumn = start % columns;
  startRow = start / columns;
  length = Estimate(goal % columns, goal / columns);
  Open(goal, 0, goal, length);
}

int PathSearch::Estimate(int column, int row) const {
  int across = std::abs(column - startColumn), along = std::abs(row - startRow);
  // For 3 across and 1 along: 5 * 3 + 2 * 1 = 17, one diagonal and two straight steps.
  return STRAIGHT * std::max(across, along) + (DIAGONAL - STRAIGHT) * std::min(across, along);
}

void PathSearch::Open(int place, int cost, int from, int estimate) {
  Cell& cell = cells[place];
  if (cell.round == round && cell.cost <= cost) return;
  cell = {round, cost, from, false};
  // A step adds at most 7 to the cost and 7 to the estimate, so open lengths span less than 16 and
  // never share a queue.
  queues[(cost + estimate) % QUEUES].push_back(place);
  ++waiting;
}

bool PathSearch::Continue(const PathMap& map, int& budget) {
  // The four sides, each followed by the next one around the cell.
  constexpr int ACROSS[] = {1, 0, -1, 0, 1}, ALONG[] = {0, 1, 0, -1, 0};
  while (waiting > 0) {
    std::vector<int>& queue = queues[length % QUEUES];
    if (queue.empty()) {
      ++length;
      continue;
    }
    if (budget <= 0) return false;
    int place = queue.back();
    queue.pop_back();
    --waiting;
    // Left over from when a cheaper way to this cell was found; it takes nothing from the budget.
    if (cells[place].isDone) continue;
    cells[place].isDone = true;
    --budget;
    if (place == start) return true;
    int cost = cells[place].cost, column = place % columns, row = place / columns;
    for (int i = 0; i < 4; ++i) {
      int side = place + ACROSS[i] + ALONG[i] * columns, next = ACROSS[i + 1] + ALONG[i + 1] * columns;
      if (!map.IsFree(side)) continue;
      int sideColumn = column + ACROSS[i], sideRow = row + ALONG[i];
      Open(side, cost + STRAIGHT, place, Estimate(sideColumn, sideRow));
      // Both cells beside the diagonal must be free, so that no way cuts a corner.
      if (map.IsFree(place + next) && map.IsFree(side + next))
        Open(side + next, cost + DIAGONAL, place, Estimate(sideColumn + ACROSS[i + 1], sideRow + ALONG[i + 1]));
    }
  }
  return true;
}

void PathSearch::TakeCorners(const PathMap& map, std::vector<Vec2>& into) const {
  into.clear();
  // Where the way turns.
  std::vector<Vec2> turns{map.Center(start)};
  for (int place = start, before = 0; place != goal;) {
    int next = cells[place].from;
    if (next - place != before && place != start) turns.push_back(map.Center(place));
    before = next - place;
    place = next;
  }
  turns.push_back(map.Center(goal));
  Vec2 from = turns[0];
  for (size_t i = 1; i + 1 < turns.size(); ++i) {
    // A turn is dropped when the last kept point sees the one after it.
    if (map.IsStraightFree(from, turns[i + 1])) continue;
    from = turns[i];
    into.push_back(from);
  }
  // Added even when start and goal are one cell, so the list is never empty.
  into.push_back(turns.back());
}

}  // namespace engine
