#include "game/ui/rewards/reward_row.h"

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
  if (!row || row->fitWidth) return;
  const float needed = row->NeededSize().x, room = object.Need<engine::Rect>().Width();
  transform.SetScale(needed > room ? room / needed : 1);
}

}  // namespace ZD
