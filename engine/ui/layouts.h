// Place their active children one after another. They do it before the frame is drawn when something changed,
// or at once by LayOut.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"

namespace engine {

class Layout : public Component {
 public:
  Margins padding;
  EAlign align = EAlign::TopLeft;  // of all that is placed, in the rectangle
  bool fit = false;                // the rectangle takes the size that the children need

  void Fields(FieldList& f) override;
  void OnLateFrame() override;
  void LayOut();  // now, with all layouts below
  virtual Vec2 NeededSize() const = 0;

 protected:
  virtual void PlaceChildren() = 0;
};

// In one line; Column from top to bottom.
class Row : public Layout {
 public:
  float spacing = 0;
  bool stretch = false;  // children take the whole height (of a column: width)
  bool share = false;    // children share the length

  void Fields(FieldList& f) override;
  Vec2 NeededSize() const override;

 protected:
  void PlaceChildren() override;
  virtual bool IsColumn() const { return false; }
};

class Column : public Row {
 protected:
  bool IsColumn() const override { return true; }
};

// Cells of one size in lines.
class Grid : public Layout {
 public:
  Vec2 cell{100, 100}, spacing;
  int columns = 0;  // 0: as many as fit

  void Fields(FieldList& f) override;
  Vec2 NeededSize() const override;

 protected:
  void PlaceChildren() override;
};

// Takes the size of the label or picture on its object, plus padding.
class FitContent : public Component {
 public:
  bool width = true, height = true;
  Vec2 padding, smallest, largest;  // 0: no limit

  void Fields(FieldList& f) override;
  void OnLateFrame() override;
  void LayOut();
};

// Layouts leave the object where it is.
class NoLayout : public Component {};

}  // namespace engine
