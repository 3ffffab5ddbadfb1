/*
 * Turns an object's height on the screen into a drawing order. The base class counts its timer
 * down in late frames, works out the order and hands it to Sort, which writes it to a sorting
 * group or else to a picture; the single-picture kind extends Sort to lift its extra pictures one
 * step higher.
 */
#include "game/units/looks/sorting_order.h"

#include <limits>

#include "engine/core/object.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"

namespace ZD {

static const engine::Registered<SortingOrderController> registered;
static const engine::Registered<SpriteSortingController> registeredSprite;

engine::Sorting* SortingOf(engine::Object& object) {
  if (object.sortingGroup) return &object.sortingGroup->sorting;
  return object.drawable ? &object.drawable->sorting : nullptr;
}

void SetSortingOrder(engine::Object& object, int order) {
  if (engine::Sorting* sorting = SortingOf(object)) sorting->order = order;
}

void DepthSorting::Fields(engine::FieldList& f) {
  f("sortingGroup", sortingGroup)("sHeight", sHeight)("OffsetY", OffsetY);
  f("timerMax", timerMax)("runOnlyOnce", runOnlyOnce);
}

void DepthSorting::OnLateFrame() {
  timer -= engine::DeltaTime();
  if (timer > 0) return;
  timer = runOnlyOnce ? std::numeric_limits<float>::max() : timerMax;
  // The lower edge counts: with sHeight 1 and OffsetY 0, y 2 gives 9925 and y 0 gives 10025.
  Sort(SortingOrderBase + static_cast<int>(-50 * (transform.Position().y - sHeight / 2 + OffsetY)));
}

void DepthSorting::Sort(int order) { SetSortingOrder(sortingGroup ? *sortingGroup : object, order); }

void SpriteSortingController::Fields(engine::FieldList& f) {
  DepthSorting::Fields(f);
  f("lstSpriteUp", lstSpriteUp);
}

void SpriteSortingController::Sort(int order) {
  DepthSorting::Sort(order);
  for (const auto& sprite : lstSpriteUp)
    if (sprite) sprite->sorting.order = order + 1;
  // OnEnabled sets the timer to 0, so switching it on again sorts once more.
  if (runOnlyOnce) SetEnabled(false);
}

}  // namespace ZD
