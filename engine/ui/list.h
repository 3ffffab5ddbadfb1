// Thousands of cells with a handful of objects: those in the window are copies of one template, filled as
// they come into sight. It stands on the object of a Scroll.
//
//   list->Show<FriendCell>(friends.size(), [this](FriendCell& cell, int i) { cell.Show(friends[i]); });
#pragma once

#include <functional>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/core/object.h"

namespace engine {

class List : public Component {
 public:
  using Fill = std::function<void(Object& cell, int index)>;

  Event<Object&, bool> OnVisible;  // a cell came into sight or went out of it
  float spacing = 0, before = 0, after = 0;
  int columns = 1;     // cells side by side, across the direction of scrolling
  bool snaps = false;  // comes to rest with a cell in the middle
  Event<int> OnSnap;
  // For cells of different kinds or sizes; otherwise all are the template's.
  std::function<Object*(int index)> templateOf;
  std::function<float(int index)> sizeOf;

  void Fields(FieldList& f) override;
  void OnLateFrame() override;

  void Show(int count, Fill fill);
  template <class Cell, class F>
  void Show(int count, F fill) {
    Show(count, Fill([fill](Object& cell, int index) { fill(cell.Need<Cell>(), index); }));
  }
  void SetCount(int count);  // keeps the place
  void Refresh();            // fills the cells in sight again
  int Count() const { return count; }
  Object* CellAt(int index) const;  // none when out of sight
  // So that the cell's start stands `offset` units after the window's.
  void JumpTo(int index, float offset = 0);

 private:
  Ref<Object> cell;
  int count = 0;
  Fill fill;
};

}  // namespace engine
