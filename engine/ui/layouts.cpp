#include "engine/ui/layouts.h"

#include <algorithm>
#include <ranges>

#include "engine/core/object.h"
#include "engine/ui/interface.h"
#include "engine/ui/rect.h"

namespace engine {

// [left, bottom, right, top], or one number for all four.
template <>
struct FieldFormat<Margins> {
  static void Read(Margins& value, const Data& from, FieldReader& reader) {
    float all = static_cast<float>(from.AsNumber()), four[4] = {all, all, all, all};
    if (from.IsNumber() || detail::ReadNumbers(from, reader, four, 4, 4)) value = {four[0], four[1], four[2], four[3]};
  }
  static Data Write(const Margins& m) {
    return Data::List{detail::RealData(m.left), detail::RealData(m.bottom), detail::RealData(m.right),
                      detail::RealData(m.top)};
  }
  static Data Schema(Data&) { return Data::Members{}; }
};

static const Registered<Row> registeredRow;
static const Registered<Column> registeredColumn;
static const Registered<Grid> registeredGrid;
static const Registered<NoLayout> registeredNoLayout;

void Layout::Fields(FieldList& f) {
  f("padding", padding)("align", align);
  f("fitWidth", fitWidth)("fitHeight", fitHeight)("LayOut", &Layout::LayOut);
}

void Layout::OnCreated() { object.Need<Rect>().Resized.Add(this, &Layout::Change); }

void Layout::Change() {
  if (waiting || arranging) return;
  waiting = true;
  Interface::Current().Add(*this);
}

void Layout::LayOut() {
  if (!IsRunning()) {
    waiting = false;  // it asks again when it is switched on
    return;
  }
  std::vector<Layout*> all;
  object.Collect(all);
  for (Layout* layout : std::views::reverse(all))  // the inner ones first: the outer ones need their sizes
    if (layout->waiting || layout == this) layout->Arrange();
}

void Layout::Arrange() {
  waiting = false;
  arranging = true;
  Rect& rect = object.Need<Rect>();
  if (fitWidth || fitHeight) {
    Vec2 needed = NeededSize();
    rect.SetSize({fitWidth ? needed.x : rect.Width(), fitHeight ? needed.y : rect.Height()});
  }
  Box box = rect.LocalBox();
  PlaceIn({box.min + Vec2{padding.left, padding.bottom}, box.max - Vec2{padding.right, padding.top}});
  arranging = false;
}

std::vector<Rect*> Layout::Placed() const {
  std::vector<Rect*> children;
  for (const Object* child : object.Children())
    if (Rect* rect = child->Get<Rect>(); rect && child->IsActive() && !child->Get<NoLayout>()) children.push_back(rect);
  return children;
}

void Layout::Put(Rect& child, Vec2 topLeft) {
  Anchors corner = AnchorsOf(EAnchors::TopLeft);
  if (child.GetAnchors() != corner) {
    Vec2 size = child.Size();
    child.SetAnchors(corner);
    child.SetExtraSize(size);
  }
  Box parent = child.Parent()->LocalBox(), own = child.LocalBox();
  child.SetPosition(topLeft - Vec2{parent.min.x, parent.max.y} - Vec2{own.min.x, own.max.y});
}

void Line::Fields(FieldList& f) {
  Layout::Fields(f);
  f("spacing", spacing)("stretch", stretch)("share", share);
}

Vec2 Line::NeededSize() const {
  float length = 0, width = 0;
  for (const Rect* child : Placed()) {
    Vec2 size = child->Size();
    length += (isColumn ? size.y : size.x) + spacing;
    width = std::max(width, isColumn ? size.x : size.y);
  }
  length = std::max(length - spacing, 0.0f);
  return Vec2{padding.left + padding.right, padding.bottom + padding.top} +
         (isColumn ? Vec2{width, length} : Vec2{length, width});
}

void Line::PlaceIn(const Box& room) {
  std::vector<Rect*> children = Placed();
  if (children.empty()) return;
  Vec2 free = room.Size();
  float gaps = spacing * static_cast<float>(children.size() - 1);
  float part = ((isColumn ? free.y : free.x) - gaps) / static_cast<float>(children.size());
  (isColumn ? free.y : free.x) -= gaps;
  for (Rect* child : children) {
    Vec2 size = child->Size();
    if (share) (isColumn ? size.y : size.x) = part;
    if (stretch) (isColumn ? size.x : size.y) = isColumn ? room.Size().x : room.Size().y;
    if (size != child->Size()) child->SetSize(size);
    (isColumn ? free.y : free.x) -= isColumn ? size.y : size.x;
  }
  auto [before, above] = RoomBefore(align);
  Vec2 next{room.min.x + (isColumn ? 0 : free.x * before), room.max.y - (isColumn ? free.y * above : 0)};
  for (Rect* child : children) {
    Vec2 size = child->Size();
    if (isColumn) {
      Put(*child, {next.x + (room.Size().x - size.x) * before, next.y});
      next.y -= size.y + spacing;
    } else {
      Put(*child, {next.x, next.y - (room.Size().y - size.y) * above});
      next.x += size.x + spacing;
    }
  }
}

void Grid::Fields(FieldList& f) {
  Layout::Fields(f);
  f("cell", cell)("spacing", spacing)("columns", columns);
}

int Grid::ColumnCount() const {
  if (columns > 0) return columns;
  float room = object.Need<Rect>().Width() - padding.left - padding.right;
  return std::max(static_cast<int>((room + spacing.x + 0.01f) / std::max(cell.x + spacing.x, 1.0f)), 1);
}

Vec2 Grid::NeededSize() const {
  int count = static_cast<int>(Placed().size()), wide = std::min(ColumnCount(), count);
  int rows = (count + ColumnCount() - 1) / ColumnCount();
  auto length = [](int cells, float size, float gap) {
    return cells > 0 ? static_cast<float>(cells) * (size + gap) - gap : 0;
  };
  return {length(wide, cell.x, spacing.x) + padding.left + padding.right,
          length(rows, cell.y, spacing.y) + padding.bottom + padding.top};
}

void Grid::PlaceIn(const Box& room) {
  std::vector<Rect*> children = Placed();
  Vec2 free = room.Size() - (NeededSize() - Vec2{padding.left + padding.right, padding.bottom + padding.top});
  auto [before, above] = RoomBefore(align);
  Vec2 start{room.min.x + free.x * before, room.max.y - free.y * above};
  for (size_t i = 0; i < children.size(); ++i) {
    int column = static_cast<int>(i) % ColumnCount(), row = static_cast<int>(i) / ColumnCount();
    if (children[i]->Size() != cell) children[i]->SetSize(cell);
    Put(*children[i], start + Vec2{static_cast<float>(column) * (cell.x + spacing.x),
                                   -static_cast<float>(row) * (cell.y + spacing.y)});
  }
}

}  // namespace engine
