// Puts what a world shows in order and has it drawn.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/world.h"
#include "engine/render/affine.h"

namespace engine {

struct DrawList;

class Drawing {
 public:
  explicit Drawing(World& world) : world(world) {}

  void Draw(DrawList& picture);        // anew, as the main camera sees it
  std::span<Drawable* const> Order();  // all that is drawn, the lowest first

 private:
  struct Entry {
    uint64_t key;  // the group that it sorts in, then layer and order
    Drawable* drawable;
    int group;  // the one that the entry stands for, when it is no drawable
    int move;
  };
  struct Group {
    SortingGroup* group;
    int first, end;
  };

  void Collect(const Box& part);  // of the world; plain pictures outside are left out
  void Collect(Object& object, int group, int move);
  int MoveOf(const Transform& transform, int above);
  void Sort();
  template <class Visitor>
  void Visit(int group, Visitor& visitor);

  World& world;
  Box seen;
  std::vector<Entry> entries;
  std::vector<Group> groups;
  std::vector<Affine> moves;
  std::vector<Drawable*> order;
};

}  // namespace engine
