/*
 * Switches a unit between surface and depth. DiveIn and ComeUp both end in Change, which stores
 * the new state, lets Show bring colliders and effects into line with it, and then tells animator
 * and listeners.
 */
#include "game/units/kinds/water_unit.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/physics/collider.h"

namespace ZD {

static const engine::Registered<SubWaterUnitBehaviorController> registered;

void SubWaterUnitBehaviorController::Fields(engine::FieldList& f) {
  f("Anim", Anim)("Colliders", Colliders)("OverWaterFx", OverWaterFx)("UnderWaterFx", UnderWaterFx);
  f("OnDiveIn", OnDiveIn)("OnComeUp", OnComeUp);
  f("DiveIn", &SubWaterUnitBehaviorController::DiveIn)("ComeUp", &SubWaterUnitBehaviorController::ComeUp);
}

void SubWaterUnitBehaviorController::OnEnabled() {
  underWater = false;
  // Called directly and not through Change, so that appearing on the surface plays no animation
  // and raises no event.
  Show();
}

void SubWaterUnitBehaviorController::Change(bool under) {
  // Asking for the present state again does nothing, so events come only with a real change.
  if (underWater == under) return;
  underWater = under;
  Show();
  if (Anim) Anim->Trigger(under ? "DiveIn" : "ComeUp");
  (under ? OnDiveIn : OnComeUp).Raise();
}

void SubWaterUnitBehaviorController::Show() {
  for (const auto& collider : Colliders) collider->SetEnabled(!underWater);
  if (OverWaterFx) OverWaterFx->SetActive(!underWater);
  if (UnderWaterFx) UnderWaterFx->SetActive(underWater);
}

}  // namespace ZD
