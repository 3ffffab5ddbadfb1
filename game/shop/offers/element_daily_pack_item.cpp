/*
 * Turns the tick of a reward's cell on or off, singly or for a whole row.
 */
#include "game/shop/offers/element_daily_pack_item.h"

#include "engine/core/object.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<ElementDailyPackItem> registered;

void ElementDailyPackItem::Fields(engine::FieldList& f) { f("item", item)("gChecker", gChecker); }

void ElementDailyPackItem::SetStatus(bool isClaimed) { gChecker->SetActive(isClaimed); }

void ElementDailyPackItem::SetStatus(const RewardRow& row, bool isClaimed) {
  // The row's template must carry this component on each cell's object.
  for (const auto& cell : row.Cells()) cell->object.Need<ElementDailyPackItem>().SetStatus(isClaimed);
}

}  // namespace ZD
