/*
 * Compares a sniper's alert state with his hidden state in each frame and switches him when they
 * disagree. Change sets the attack flag, hit collider, animation and gun together.
 */
#include "game/enemy/kinds/bush_sniper.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"

namespace ZD {

static const engine::Registered<BushSniperAnimController> registered;

void BushSniperAnimController::Fields(engine::FieldList& f) {
  f("sniper", sniper)("anim", anim)("hideTrigger", hideTrigger)("showTrigger", showTrigger)("gunObj", gunObj);
}

void BushSniperAnimController::OnCreated() {
  if (!sniper) sniper = Get<Enemy>();
}

void BushSniperAnimController::OnFrame() {
  // Hidden while alert and shown while calm are the two mismatches; a dead sniper keeps his state.
  if (sniper->IsAlive() && hidding == sniper->IsAlert) Change(!hidding);
}

void BushSniperAnimController::Change(bool hide) {
  hidding = hide;
  sniper->CanBeAttacked = !hide;
  if (sniper->HitCollider2D) sniper->HitCollider2D->SetEnabled(!hide);
  if (anim) anim->Trigger(hide ? hideTrigger : showTrigger);
  if (gunObj) gunObj->SetActive(!hide);
}

}  // namespace ZD
