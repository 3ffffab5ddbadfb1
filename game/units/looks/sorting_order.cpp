#include "game/units/looks/sorting_order.h"

#include <limits>

#include "engine/core/object.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"

namespace ZD {

static const engine::Registered<SortingOrderController> registered;

void SortingOrderController::Fields(engine::FieldList& f) {
  f("sHeight", sHeight)("OffsetY", OffsetY)("timerMax", timerMax)("runOnlyOnce", runOnlyOnce);
  f("lstSpriteUp", lstSpriteUp);
}

void SortingOrderController::OnLateFrame() {
  timer -= engine::DeltaTime();
  if (timer > 0) return;
  timer = runOnlyOnce ? std::numeric_limits<float>::max() : timerMax;
  const int order = 10000 + static_cast<int>(-50 * (transform.Position().y - sHeight / 2 + OffsetY));
  if (object.sortingGroup)
    object.sortingGroup->sorting.order = order;
  else if (object.drawable)
    object.drawable->sorting.order = order;
  for (const auto& sprite : lstSpriteUp)
    if (sprite) sprite->sorting.order = order + 1;
}

}  // namespace ZD
