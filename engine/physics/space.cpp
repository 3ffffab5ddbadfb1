/*
 * Finds which items overlap, using a grid of square cells so that only neighbors are compared.
 * Ordinary items are entered in each cell they cover, or in one separate list if they cover too
 * many; swarm items stay out of the grid and are only looked up against it. Whoever changes an
 * item's bounds must call Moved, because the cells hold copies. FindTouches then goes through the
 * swarm and the changed items, and ForgetChanges starts the next round.
 */
#include "engine/physics/space.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// A cell is 2.5 units wide.
constexpr float CELLS = 0.4f;  // in a unit of length

// std::floor is a call on older processors. What lies farther out shares the last line, so that cells can be counted.
int Line(float at) {
  // The limit gives lines from -16000 to 16000, so even a box over all of them counts about 1.02
  // billion cells, which an int still holds.
  float line = std::clamp(at, -4e4f, 4e4f) * CELLS;
  int whole = static_cast<int>(line);
  // The cast cuts toward 0, which is one too high for negative fractions: -1 gives -0.4, cut to 0,
  // and the comparison makes it -1.
  return whole - (static_cast<float>(whole) > line);
}

// All at once: four jumps that nobody can foretell cost more than the comparisons.
bool Overlap(const Box& a, const Box& b) {
  return (a.min.x <= b.max.x) & (b.min.x <= a.max.x) & (a.min.y <= b.max.y) & (b.min.y <= a.max.y);
}

// Fills the gap with the last entry, so the order is lost. The place must be in the list, as the
// search result is not checked.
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
    // Freed places are used again, so an item's place stays the same for as long as it is in.
    place = unused.back();
    unused.pop_back();
    items[place] = item;
  }
  // The caller's copy may have the mark set, and Moved would then not put the item on the changed
  // list.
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
  // Within the same cells only the copies are refreshed, which spares taking them out and putting
  // them in again.
  if (CellsOf(item.bounds) == cellsOf[place]) {
    ForLists(place, [&](std::vector<Entry>& list) {
      *std::ranges::find(list, place, &Entry::place) = {item.bounds, item.layer, place};
    });
  } else {
    // Must come before Link, which overwrites the cells that tell where the old entries are.
    Unlink(place);
    Link(place);
  }
  if (!item.hasChanged) changed.push_back(place);
  item.hasChanged = true;
}

template <class Visit>
void Space::ForLists(int place, Visit visit) {
  // Goes by the stored cells, not the present bounds, so Unlink finds exactly the lists that Link
  // filled.
  Cells cells = cellsOf[place];
  if (cells.Count() > MOST_CELLS) return visit(large);
  for (int row = cells.bottom; row <= cells.top; ++row)
    for (int column = cells.left; column <= cells.right; ++column) visit(grid[Index(column, row)]);
}

void Space::Link(int place) {
  const Item& item = items[place];
  cellsOf[place] = CellsOf(item.bounds);
  ForLists(place, [&](std::vector<Entry>& list) { list.push_back({item.bounds, item.layer, place}); });
}

void Space::Unlink(int place) {
  ForLists(place, [&](std::vector<Entry>& list) {
    *std::ranges::find(list, place, &Entry::place) = list.back();
    list.pop_back();
  });
}

// Everything in the grid and the list beside it whose bounds meet a box, each once.
template <class Visit>
void Space::Near(const Box& box, uint32_t layers, Visit visit) const {
  Cells own = CellsOf(box);
  // For a very large box, going through all items once is cheaper than visiting its cells.
  if (own.Count() > MANY_CELLS) {
    for (int place = 0; place < static_cast<int>(items.size()); ++place)
      if (const Item& item = items[place]; !item.isSwarm && (item.layer & layers) && item.bounds.Overlaps(box))
        visit(place);
    return;
  }
  auto meets = [&](const Entry& entry) { return ((entry.layer & layers) != 0) & Overlap(entry.bounds, box); };
  for (const Entry& entry : large)
    if (meets(entry)) visit(entry.place);
  // In a single cell an item can't come up twice, so the check for the first shared cell is left
  // out.
  if (own.left == own.right && own.bottom == own.top) {  // most bullets
    for (const Entry& entry : grid[Index(own.left, own.bottom)])
      if (meets(entry)) visit(entry.place);
    return;
  }
  for (int row = own.bottom; row <= own.top; ++row)
    for (int column = own.left; column <= own.right; ++column)
      for (const Entry& entry : grid[Index(column, row)]) {
        if (!meets(entry)) continue;
        // The first cell that both share counts.
        Vec2 corner{std::max(box.min.x, entry.bounds.min.x), std::max(box.min.y, entry.bounds.min.y)};
        // Take a box with x from 0 to 5 and an entry from 1 to 4, both in the lowest row. They
        // share columns 0 and 1, but the corner at x = 1 lies in column 0, so only that cell
        // reports it.
        if (column == Line(corner.x) && row == Line(corner.y)) visit(entry.place);
      }
}

void Space::FindTouches(std::vector<Pair>& into) const {
  // Two swarm items don't find each other, as neither is in the grid. If items 3 and 7 have both
  // changed, only the look from 3 reports the pair; if one alone has changed, that one does.
  auto look = [&](int place) {
    const Item& item = items[place];
    Near(item.bounds, item.meets, [&](int other) {
      const Item& o = items[other];
      // If both have changed, only the first one counts.
      bool isMine = item.isSwarm || !o.hasChanged || place < other;
      if (isMine && place != other && (item.isTrigger || o.isTrigger) && item.Touches(o))
        into.push_back({place, other});
    });
  };
  for (int place : swarm) look(place);
  for (int place : changed) look(place);
}

// Marks and list must be cleared together: Moved lists an item only while its mark is off.
void Space::ForgetChanges() {
  for (int place : changed) items[place].hasChanged = false;
  changed.clear();
}

void Space::Find(const Box& box, LayerMask mask, std::vector<int>& into) const {
  Near(box, mask.bits, [&](int place) { into.push_back(place); });
  // Spares the walk through the swarm when none of its noted layers are asked for.
  if (!(mask.bits & swarmLayers)) return;
  for (int place : swarm)
    if ((items[place].layer & mask.bits) && items[place].bounds.Overlaps(box)) into.push_back(place);
}

}  // namespace engine
