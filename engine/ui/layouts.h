// Place their active children one after another: before the frame is drawn when something changed, or at once by
// LayOut.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/ui/align.h"

namespace engine {

class Rect;

class Layout : public Component {
 public:
  Margins padding;
  EAlign align = EAlign::TopLeft;            // of the children in the rectangle
  bool fitWidth = false, fitHeight = false;  // the rectangle takes the size that the children need

  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { Change(); }
  void OnChildrenChanged() override { Change(); }

  void LayOut();  // now, with the layouts below
  void Change();  // to be laid out before the next drawing: after a field was written by code
  virtual Vec2 NeededSize() const = 0;

 protected:
  std::vector<Rect*> Placed() const;  // the children that take part
  virtual void PlaceIn(const Box& room) = 0;
  static void Put(Rect& child, Vec2 topLeft);  // in the layout's own units

 private:
  void Arrange();
  bool waiting = false, arranging = false;
};

// In one line. Across it, each child is aligned on its own.
class Line : public Layout {
 public:
  float spacing = 0;
  bool stretch = false;  // children are as high as a row, as wide as a column
  bool share = false;    // children share the length

  void Fields(FieldList& f) override;
  Vec2 NeededSize() const override;

 protected:
  explicit Line(bool isColumn) : isColumn(isColumn) {}
  void PlaceIn(const Box& room) override;

 private:
  const bool isColumn;
};

class Row : public Line {  // from left to right
 public:
  Row() : Line(false) {}
};

class Column : public Line {  // from top to bottom
 public:
  Column() : Line(true) {}
};

// Cells of one size in rows.
class Grid : public Layout {
 public:
  Vec2 cell{100, 100}, spacing;
  int columns = 0;  // 0: as many as fit

  void Fields(FieldList& f) override;
  Vec2 NeededSize() const override;

 protected:
  void PlaceIn(const Box& room) override;

 private:
  int ColumnCount() const;
};

// Its object is left where it is by the layout around it.
class NoLayout : public Component {};

}  // namespace engine
