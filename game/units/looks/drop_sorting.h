// Draws a freshly dropped enemy behind what drops it, and for a moment only.
#pragma once

#include "engine/core/component.h"
#include "engine/render/sorting.h"

namespace ZD {

class SpawnedEnemySortingOderController : public engine::Component {
 public:
  engine::Ref<engine::SortingGroup> thisSortingGroup;  // its own unless said
  float timeReturnOder = 0.5f;

  void StartReturnCoroutine(const engine::SortingGroup& dropper) { StartReturnCoroutine(dropper.sorting); }
  void StartReturnCoroutine(engine::Sorting place);
  void ReturnOder() { thisSortingGroup->sorting = own; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override;

 private:
  engine::Routine ReturnLater();
  engine::Sorting own;
};

}  // namespace ZD
