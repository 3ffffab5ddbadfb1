// All colliders that are switched on, found by place. A uniform grid without borders holds them: far places
// share its cells, which their bounds tell apart. Areas over many cells stand in a list beside it, and so do
// the swarms of bullets: they look into the grid, nothing looks for them there.
#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "engine/core/layers.h"
#include "engine/physics/shape.h"

namespace engine {

class Collider;

struct Item {
  Box bounds;
  uint32_t layer = 0;  // the bit of its layer
  uint32_t meets = 0;  // the layers it looks for
  bool isTrigger = false;
  bool isSwarm = false;
  bool hasChanged = false;  // since the touches were last looked for
  Vec2 position;
  const Shape* shape = nullptr;
  Collider* collider = nullptr;

  bool Touches(const Item& other) const { return shape->Touches(*other.shape, other.position - position); }
};

class Space {
 public:
  struct Pair {
    int a, b;
  };

  // The answered place stays the item's until it is removed.
  int Add(const Item& item);
  void Remove(int place);
  const Item& operator[](int place) const { return items[place]; }
  // For writing to it; nothing else finds its new place before Moved is called.
  Item& Edit(int place) { return items[place]; }
  void Moved(int place);

  const std::vector<int>& Swarm() const { return swarm; }

  // Adds the touching pairs of which at least one has changed; swarms always have.
  void FindTouches(std::vector<Pair>& into) const;
  void ForgetChanges();
  // Adds all items of the layers whose bounds meet the box.
  void Find(const Box& box, LayerMask mask, std::vector<int>& into) const;

 private:
  struct Cells {
    int left = 0, bottom = 0, right = -1, top = -1;
    int Count() const;
    bool operator==(const Cells&) const = default;
  };
  static constexpr int COLUMNS = 32, ROWS = 128;  // powers of two
  static constexpr int MOST_CELLS = 16;           // of one item; larger ones stand in the list
  static constexpr int MANY_CELLS = 256;          // to look into; for more, looking at every item is faster

  // What a search reads of an item, beside its neighbours in the same cell.
  struct Entry {
    Box bounds;
    uint32_t layer;
    int place;
  };

  static Cells CellsOf(const Box& box);
  static int Index(int column, int row) { return (column & (COLUMNS - 1)) + (row & (ROWS - 1)) * COLUMNS; }
  void Link(int place);
  void Unlink(int place);
  template <class Visit>
  void ForLists(int place, Visit visit);
  template <class Visit>
  void Near(const Box& box, uint32_t layers, Visit visit) const;

  std::vector<Item> items;
  std::vector<Cells> cellsOf;
  std::vector<int> unused, swarm, changed;
  uint32_t swarmLayers = 0;  // that items of the swarms ever had
  std::vector<Entry> large;
  std::array<std::vector<Entry>, COLUMNS * ROWS> grid;
};

}  // namespace engine
