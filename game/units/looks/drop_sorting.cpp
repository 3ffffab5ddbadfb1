/*
 * Lends an enemy the sorting of its dropper, one order lower, and gives it back its own after
 * timeReturnOder seconds or when it is disabled, whichever is first.
 */
#include "game/units/looks/drop_sorting.h"

#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD {

static const engine::Registered<SpawnedEnemySortingOderController> registered;

void SpawnedEnemySortingOderController::Fields(engine::FieldList& f) {
  f("thisSortingGroup", thisSortingGroup)("timeReturnOder", timeReturnOder);
}

void SpawnedEnemySortingOderController::OnCreated() {
  if (!thisSortingGroup) thisSortingGroup = object.sortingGroup;
  // Read once, before any place is borrowed; ReturnOder depends on it.
  own = thisSortingGroup->sorting;
}

void SpawnedEnemySortingOderController::OnDisabled() {
  StopRoutines();
  ReturnOder();
}

void SpawnedEnemySortingOderController::StartReturnCoroutine(engine::Sorting place) {
  // A copy, so the dropper keeps its own order: from 5, the enemy gets 4.
  --place.order;
  thisSortingGroup->sorting = place;
  Run(ReturnLater());
}

engine::Routine SpawnedEnemySortingOderController::ReturnLater() {
  co_await engine::Seconds(timeReturnOder);
  ReturnOder();
}

}  // namespace ZD
