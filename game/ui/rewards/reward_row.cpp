#include "game/ui/rewards/reward_row.h"

#include <algorithm>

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
  if (row && !row->fitWidth) FitCells(object);
}

void RewardRow::FitCells(engine::Object& object) {
  constexpr float MOST = 1.5f;  // beyond it a count would cover the picture
  const float needed = object.Need<engine::Row>().NeededSize().x, room = object.Need<engine::Rect>().Width();
  const float scale = needed > room ? room / needed : 1;
  object.transform.SetScale(scale);
  for (engine::Object* cell : object.Children())
    if (auto* item = cell->Get<UIResourceItem>()) item->SetCountScale(std::min(MOST, 1 / scale));
}

}  // namespace ZD
