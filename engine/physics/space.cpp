#include "engine/physics/space.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr float CELL = 2;

int Line(float at) { return static_cast<int>(std::floor(std::clamp(at, -1e6f, 1e6f) / CELL)); }

void Take(std::vector<int>& list, int place) {
  auto found = std::ranges::find(list, place);
  *found = list.back();
  list.pop_back();
}

}  // namespace

int Space::Cells::Count() const { return (right - left + 1) * (top - bottom + 1); }

Space::Cells Space::CellsOf(const Box& box) {
  return {Line(box.min.x), Line(box.min.y), Line(box.max.x), Line(box.max.y)};
}

int Space::Add(const Item& item) {
  int place = static_cast<int>(items.size());
  if (unused.empty()) {
    items.push_back(item);
    cellsOf.emplace_back();
  } else {
    place = unused.back();
    unused.pop_back();
    items[place] = item;
  }
  items[place].hasChanged = false;
  if (item.isSwarm) {
    swarm.push_back(place);
    return place;
  }
  Link(place);
  Moved(place);
  return place;
}

void Space::Remove(int place) {
  if (items[place].isSwarm)
    Take(swarm, place);
  else
    Unlink(place);
  if (items[place].hasChanged && !items[place].isSwarm) Take(changed, place);
  items[place] = {};
  unused.push_back(place);
}

void Space::Moved(int place) {
  Item& item = items[place];
  if (item.isSwarm) {
    swarmLayers |= item.layer;
    return;
  }
  if (CellsOf(item.bounds) != cellsOf[place]) {
    Unlink(place);
    Link(place);
  }
  if (!item.hasChanged) changed.push_back(place);
  item.hasChanged = true;
}

void Space::Link(int place) {
  Cells cells = cellsOf[place] = CellsOf(items[place].bounds);
  if (cells.Count() > MOST_CELLS) {
    large.push_back(place);
    return;
  }
  for (int row = cells.bottom; row <= cells.top; ++row)
    for (int column = cells.left; column <= cells.right; ++column) grid[Index(column, row)].push_back(place);
}

void Space::Unlink(int place) {
  Cells cells = cellsOf[place];
  if (cells.Count() > MOST_CELLS) {
    Take(large, place);
    return;
  }
  for (int row = cells.bottom; row <= cells.top; ++row)
    for (int column = cells.left; column <= cells.right; ++column) Take(grid[Index(column, row)], place);
}

// Everything in the grid and the list beside it that may meet a box, each once.
template <class Visit>
void Space::Near(const Box& box, Visit visit) const {
  Cells own = CellsOf(box);
  if (own.Count() > MANY_CELLS) {
    for (int place = 0; place < static_cast<int>(items.size()); ++place)
      if (!items[place].isSwarm) visit(place);
    return;
  }
  for (int place : large) visit(place);
  for (int row = own.bottom; row <= own.top; ++row)
    for (int column = own.left; column <= own.right; ++column)
      for (int place : grid[Index(column, row)]) {
        // The first cell that both share counts.
        const Cells& cells = cellsOf[place];
        if (column == std::max(own.left, cells.left) && row == std::max(own.bottom, cells.bottom)) visit(place);
      }
}

void Space::FindTouches(std::vector<Pair>& into) const {
  auto look = [&](int place) {
    const Item& item = items[place];
    Near(item.bounds, [&](int other) {
      const Item& o = items[other];
      // Of two that both changed, one finds the other.
      bool isMine = item.isSwarm || !o.hasChanged || place < other;
      if (isMine && other != place && item.Sees(o) && item.Touches(o)) into.push_back({place, other});
    });
  };
  for (int place : swarm) look(place);
  for (int place : changed) look(place);
}

void Space::ForgetChanges() {
  for (int place : changed) items[place].hasChanged = false;
  changed.clear();
}

void Space::Find(const Box& box, LayerMask mask, std::vector<int>& into) const {
  auto test = [&](int place) {
    const Item& item = items[place];
    if ((item.layer & mask.bits) && item.bounds.Overlaps(box)) into.push_back(place);
  };
  Near(box, test);
  if (mask.bits & swarmLayers)
    for (int place : swarm) test(place);
}

}  // namespace engine
