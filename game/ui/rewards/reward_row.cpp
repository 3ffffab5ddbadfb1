/*
 * Fills a row with one cell per reward and shrinks it to the room its rect has. Cells are pooled:
 * a list takes them from the front, a copy of the template is added when they run out, and those
 * left over are switched off, not destroyed. The fit comes last, as it measures the cells just
 * set.
 */
#include "game/ui/rewards/reward_row.h"

#include <algorithm>
#include <cmath>

#include "engine/core/world.h"
#include "engine/ui/layouts.h"
#include "engine/ui/rect.h"
#include "game/data/rewards/package.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<RewardRow> registered;

void RewardRow::Fields(engine::FieldList& f) { f("cell", cell); }

void RewardRow::Show(const Package& rewards) { Show(rewards.GetAvaiablePackages()); }

void RewardRow::Show(const PackageList& rewards) {
  size_t used = 0;
  for (const auto& reward : rewards) {
    if (!reward) continue;
    if (used == cells.size()) cells.emplace_back(object.world.Copy(cell->object, &object).Need<UIResourceItem>());
    cells[used]->object.SetActive(true);
    cells[used++]->Init(*reward);
  }
  while (used < cells.size()) cells[used++]->object.SetActive(false);
  Fit();
}

// About its pivot: a row that is aligned to one side has the pivot there.
void RewardRow::Fit() {
  const auto* row = Get<engine::Row>();
  // A grid without a Row isn't fitted here; whoever owns one calls FitCells.
  if (row && !row->fitWidth) FitCells(object);
}

static float ScaleOf(const engine::Layout& cells, engine::Vec2 room) {
  const engine::Vec2 needed = cells.NeededSize();
  // The 1 keeps cells from growing: 400 needed in 300 gives 0.75.
  return std::min({1.0f, room.x / needed.x, room.y / needed.y});
}

static float ArrangeIn(engine::Grid& grid, engine::Vec2 room) {
  const int count = static_cast<int>(grid.object.Children().size());
  float best = 0;
  int columns = 0;
  for (int rows = 1; rows <= count; ++rows) {
    // Rounded up, so that no cell is left over: 7 cells in 2 rows take 4 columns.
    grid.columns = (count + rows - 1) / rows;
    // On a tie the fewer rows stay.
    if (const float scale = ScaleOf(grid, room); scale > best) best = scale, columns = grid.columns;
  }
  // The trials left their last column count in the grid.
  grid.columns = columns;
  grid.Change();
  return best;
}

void RewardRow::FitCells(engine::Object& object) {
  constexpr float MOST = 1.5f;  // beyond it a count would cover the picture
  const engine::Vec2 room = object.Need<engine::Rect>().Size();
  auto* grid = object.Get<engine::Grid>();
  // A single row is limited by its width alone.
  const float scale = grid ? ArrangeIn(*grid, room) : ScaleOf(object.Need<engine::Row>(), {room.x, INFINITY});
  object.transform.SetScale(scale);
  // Counts undo the shrinking up to the limit: at 0.8 they get 1.25 and look full size, at 0.5
  // they get 1.5 and look 0.75.
  for (engine::Object* cell : object.Children())
    if (auto* item = cell->Get<UIResourceItem>()) item->SetCountScale(std::min(MOST, 1 / scale));
}

}  // namespace ZD
