/*
 * Draws one cell of a grid of choices and hands a tap to actionClick, which the owner of the grid
 * sets.
 */
#include "game/shop/equipment_pack/element_select_item_op.h"

#include "engine/core/object.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<ElementSelectItemOP> registered;

void ElementSelectItemOP::Fields(engine::FieldList& f) {
  f("item", item)("gMyChecker", gMyChecker)("gChecker", gChecker)("OnClick", &ElementSelectItemOP::OnClick);
}

// The rarity's numeric value serves as the background index. With actionClick cleared, OnClick
// ignores taps on this cell.
void ElementSelectItemOP::SetEmpty(ERarity eRarity) {
  item->Init(RewardLook{.background = static_cast<int>(eRarity)});
  actionClick = nullptr;
}

void ElementSelectItemOP::SetStatus(bool isMyClaimed, bool isOtherClaimed) {
  gMyChecker->SetActive(isMyClaimed);
  gChecker->SetActive(isOtherClaimed);
}

void ElementSelectItemOP::OnClick() {
  if (actionClick) actionClick();
}

}  // namespace ZD
