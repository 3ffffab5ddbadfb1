/*
 * Despawns its object once TimeExist seconds have been counted; enabling sets the count to 0, so a
 * reused object gets its full time.
 */
#include "game/units/strikes/fx_skeleton_show.h"

#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<FxSkeletonShow> registered;

void FxSkeletonShow::Fields(engine::FieldList& f) { f("TimeExist", TimeExist); }

void FxSkeletonShow::OnFrame() {
  TimeCount += engine::DeltaTime();
  if (TimeCount >= TimeExist) Utils::Despawn(object);
}

}  // namespace ZD
