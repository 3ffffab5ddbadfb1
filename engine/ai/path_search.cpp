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
  ++round;
  waiting = 0;
  length = Estimate(goal);
  Open(goal, 0, goal);
}

int PathSearch::Estimate(int place) const {
  int across = std::abs(place % columns - start % columns), along = std::abs(place / columns - start / columns);
  return STRAIGHT * std::max(across, along) + (DIAGONAL - STRAIGHT) * std::min(across, along);
}

void PathSearch::Open(int place, int cost, int from) {
  Cell& cell = cells[place];
  if (cell.round == round && cell.cost <= cost) return;
  cell = {round, cost, from, false};
  queues[(cost + Estimate(place)) % QUEUES].push_back(place);
  ++waiting;
}

bool PathSearch::Continue(const PathMap& map, int& budget) {
  const int sides[] = {1, columns, -1, -columns};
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
    if (cells[place].isDone) continue;
    cells[place].isDone = true;
    --budget;
    if (place == start) return true;
    int cost = cells[place].cost;
    for (int i = 0; i < 4; ++i) {
      int side = place + sides[i], next = sides[(i + 1) % 4];
      if (!map.IsFree(side)) continue;
      Open(side, cost + STRAIGHT, place);
      if (map.IsFree(place + next) && map.IsFree(side + next)) Open(side + next, cost + DIAGONAL, place);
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
    if (map.IsStraightFree(from, turns[i + 1])) continue;
    from = turns[i];
    into.push_back(from);
  }
  into.push_back(turns.back());
}

}  // namespace engine
