// Thousands of cells with a handful of objects: those in the window are copies of one template, filled as they come
// into sight. It stands on the object of a Scroll, whose content it sizes.
//
//   list->Show<FriendCell>(friends.size(), [this](FriendCell& cell, int i) { cell.Show(friends[i]); });
#pragma once

#include <functional>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/core/object.h"

namespace engine {

class Rect;
class Scroll;

class List : public Component {
 public:
  using Fill = std::function<void(Object& cell, int index)>;

  Event<Object&, bool> OnVisible;  // a cell came into sight, or went out of it
  Event<int> OnSnap;               // the cell in the middle, once the list rests there
  float spacing = 0;
  float before = 0, after = 0;  // free room at the ends
  int columns = 1;              // cells side by side, across the way it scrolls
  bool snaps = false;           // comes to rest with a cell in the middle

  // For cells of several kinds or sizes; otherwise all are the template's. Set before Show.
  std::function<Object*(int index)> templateOf;
  std::function<float(int index)> sizeOf;

  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;

  void Show(int count, Fill fill);  // from the start
  template <class Cell, class F>
  void Show(int count, F fill) {
    Show(count, Fill([fill](Object& cell, int index) { fill(cell.Need<Cell>(), index); }));
  }
  void SetCount(int count);  // keeps the place
  void Refresh();            // fills the cells in sight again
  int Count() const { return count; }
  Object* CellAt(int index) const;           // none when it is out of sight
  void JumpTo(int index, float offset = 0);  // the cell begins so far behind the window's start

 private:
  struct Cell {
    int index;
    Ref<Object> object, original;
  };
  bool IsHorizontal() const;
  float Along(Vec2 v) const { return IsHorizontal() ? v.x : v.y; }
  float Window() const;
  int RowAt(float place) const;
  void Measure();
  void ShowCells();
  void Take(int index);
  void Drop(Cell& cell);
  void Place(Object& cell, int index);
  void Snap();

  Ref<Object> cell;  // the template
  Ref<Scroll> scroll;
  int count = 0;
  Fill fill;
  std::vector<float> rows;  // where each begins, and where the last one ends
  std::vector<Cell> shown, spare;
  int snapped = -1;
};

}  // namespace engine
