/*
 * Opens and shuts a way by switching one collider. Opening shows first and frees the way after
 * activeDelay; closing waits without limit for an empty detectZone, then blocks in the same step
 * as its animation starts.
 */
#include "game/battle/hazards/ice_platform.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "game/battle/hazards/presence.h"
#include "game/units/set_pieces/path_blocks.h"

namespace ZD {

static const engine::Registered<IcePlatform> registered;

void IcePlatform::Fields(engine::FieldList& f) {
  f.Required("anim", anim).Required("detectZone", detectZone).Required("blockCollier", blockCollier);
  f("activeTrigger", activeTrigger)("deactiveTrigger", deactiveTrigger)("activeDelay", activeDelay);
  f("OnActive", OnActive)("OnDeactive", OnDeactive)("Active", &IcePlatform::Active)("Deactive", &IcePlatform::Deactive);
}

void IcePlatform::Block(bool on) {
  blockCollier->SetEnabled(on);
  // Comes after the switch, so that paths are worked out with the collider's new state.
  UpdatePaths(blockCollier->Bounds());
}

engine::Routine IcePlatform::Open() {
  anim->Play(activeTrigger);
  co_await engine::Seconds(activeDelay);
  Block(false);
  OnActive.Raise();
}

engine::Routine IcePlatform::Close() {
  co_await engine::Until([this] { return detectZone->IsEmpty(); });
  anim->Play(deactiveTrigger);
  Block(true);
  OnDeactive.Raise();
}

}  // namespace ZD
