#include "engine/ui/list.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"

namespace engine {

static const Registered<List> registered;

void List::Fields(FieldList& f) {
  f("cell", cell)("spacing", spacing)("before", before)("after", after)("columns", columns)("snaps", snaps);
  f("OnVisible", OnVisible)("OnSnap", OnSnap);
}

void List::OnCreated() {
  scroll = object.Need<Scroll>();
  // A cell that stands in the list itself, to be seen while it is made, is the template.
  if (cell && !cell->IsTemplate()) cell->SetActive(false);
}

bool List::IsHorizontal() const { return scroll->horizontal; }
float List::Window() const { return Along(object.Need<Rect>().Size()); }

void List::Show(int newCount, Fill newFill) {
  fill = std::move(newFill);
  scroll->Stop();
  scroll->SetOffset({});
  SetCount(newCount);
}

void List::SetCount(int newCount) {
  count = std::max(newCount, 0);
  while (!shown.empty()) Drop(shown.back());
  Measure();
  ShowCells();
}

void List::Refresh() {
  for (const Cell& entry : std::vector<Cell>(shown))
    if (entry.object) fill(*entry.object, entry.index);
}

void List::Measure() {
  int rowCount = (count + columns - 1) / columns;
  float usual = cell ? Along(cell->Need<Rect>().ExtraSize()) : 0;
  rows.assign(1, before);
  rows.reserve(rowCount + 1);
  for (int row = 0; row < rowCount; ++row)
    rows.push_back(rows.back() + (sizeOf ? sizeOf(row * columns) : usual) + spacing);
  float length = rows.back() + after - (rowCount > 0 ? spacing : 0);
  Rect& content = scroll->Content();
  IsHorizontal() ? content.SetWidth(length) : content.SetHeight(length);
}

int List::RowAt(float place) const {
  auto next = std::upper_bound(rows.begin(), rows.end() - 1, place);
  return std::max(static_cast<int>(next - rows.begin()) - 1, 0);
}

Object* List::CellAt(int index) const {
  auto found = std::ranges::find(shown, index, &Cell::index);
  return found == shown.end() ? nullptr : found->object.Get();
}

void List::JumpTo(int index, float offset) {
  if (count == 0) return;
  float place = rows[std::clamp(index, 0, count - 1) / columns] - offset;
  Vec2 range = scroll->Range();
  place = std::clamp(place, 0.0f, Along(range));
  scroll->Stop();
  scroll->SetOffset({place, place});
  ShowCells();
}

void List::OnLateFrame() {
  ShowCells();
  if (snaps && count > 0) Snap();
}

void List::ShowCells() {
  if (count == 0 || !fill) return;
  float from = Along(scroll->Offset());
  int first = RowAt(from) * columns;
  int last = std::min(count, (RowAt(from + Window()) + 1) * columns);
  for (size_t i = shown.size(); i-- > 0;)
    if (shown[i].index < first || shown[i].index >= last) Drop(shown[i]);
  for (int index = first; index < last; ++index)
    if (!CellAt(index)) Take(index);
}

void List::Take(int index) {
  Object* original = templateOf ? templateOf(index) : cell.Get();
  if (!original) ThrowMissing("the cell of a list");
  auto found = std::ranges::find_if(spare, [original](const Cell& entry) { return entry.original == original; });
  Cell taken{index, nullptr, original};
  if (found != spare.end()) {
    taken.object = found->object;
    spare.erase(found);
  } else {
    taken.object = object.world.Copy(*original, &scroll->Content().object);
  }
  shown.push_back(taken);
  taken.object->SetActive(true);
  Place(*taken.object, index);
  fill(*taken.object, index);
  OnVisible.Raise(*taken.object, true);
}

void List::Drop(Cell& entry) {
  Cell dropped = entry;
  shown.erase(shown.begin() + (&entry - shown.data()));
  if (!dropped.object) return;
  OnVisible.Raise(*dropped.object, false);
  dropped.object->SetActive(false);
  spare.push_back(dropped);
}

// Cells hang from the content's start: in the middle of their column, or as wide as it if the template spans.
void List::Place(Object& placed, int index) {
  Rect& rect = placed.Need<Rect>();
  Vec2 span = rect.GetAnchors().max - rect.GetAnchors().min;
  bool spans = (IsHorizontal() ? span.y : span.x) > 0;
  float width = 1 / static_cast<float>(columns), left = width * static_cast<float>(index % columns);
  float low = spans ? left : left + width / 2, high = spans ? left + width : low;
  float along = rows[index / columns];
  if (IsHorizontal()) {
    rect.SetPivot({0, 0.5f});
    rect.SetAnchors({{0, 1 - high}, {0, 1 - low}});
    rect.SetPosition({along, 0});
  } else {
    rect.SetPivot({0.5f, 1});
    rect.SetAnchors({{low, 1}, {high, 1}});
    rect.SetPosition({0, -along});
  }
}

// Once it is slow, the list glides on until a cell stands in the middle.
void List::Snap() {
  constexpr float SLOW = 200, QUICKNESS = 12;  // units and ways a second
  if (scroll->IsDragged() || scroll->Velocity().Length() > SLOW) {
    snapped = -1;
    return;
  }
  if (snapped >= 0) return;
  float offset = Along(scroll->Offset()), half = Window() / 2;
  int row = std::min(RowAt(offset + half), static_cast<int>(rows.size()) - 2);
  float center = (rows[row] + rows[row + 1] - spacing) / 2;
  float wanted = std::clamp(center - half, 0.0f, Along(scroll->Range())), way = wanted - offset;
  scroll->Stop();
  bool arrived = std::abs(way) < 0.5f;
  offset = arrived ? wanted : offset + way * (1 - std::exp(-QUICKNESS * RealDeltaTime()));
  scroll->SetOffset({offset, offset});
  if (!arrived) return;
  snapped = row * columns;
  OnSnap.Raise(snapped);
}

}  // namespace engine
