/*
 * Takes a tower from rising to fighting in two steps: StartAnim blocks the ground, then Active
 * lifts the block as the tower takes over.
 */
#include "game/battle/decor/tru_dien_anim_controller.h"

#include "engine/ai/behaviour_tree.h"
#include "engine/core/object.h"
#include "engine/physics/collider.h"

namespace ZD {

static const engine::Registered<TruDIenAnimController> registered;

void TruDIenAnimController::Fields(engine::FieldList& f) {
  f.Required("truDien", truDien).Required("hitCollider", hitCollider).Required("blockCollider", blockCollider);
  f.Required("BT", BT)("StartAnim", &TruDIenAnimController::StartAnim)("Active", &TruDIenAnimController::Active);
}

void TruDIenAnimController::StartAnim() { blockCollider->SetEnabled(true); }

void TruDIenAnimController::Active() {
  truDien->SetActive(true);
  hitCollider->SetEnabled(true);
  blockCollider->SetEnabled(false);
  // Begun last, so the tree starts with the tower active and its colliders switched.
  BT->Begin();
}

}  // namespace ZD
