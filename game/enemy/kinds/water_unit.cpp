/*
 * Keeps whether a unit is under water and shows each change of it. DiveIn and ComeUp both go
 * through Change, which sets the flag, calls the virtual Show and then raises the matching event.
 * The submarine extends Show with its colliders and wakes, and follows its unit's movement every
 * frame.
 */
#include "game/enemy/kinds/water_unit.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/render/particles.h"
#include "game/units/ground_enemy.h"

namespace ZD {

static const engine::Registered<SubWaterUnitBehaviorController> registered;
static const engine::Registered<SoldierSealBehaviorController> registeredSeal;
static const engine::Registered<SubmarineShotgunController> registeredShotgun;
static const engine::Registered<SubmarineBehaviorController> registeredSubmarine;

void SubWaterUnitBehaviorController::Fields(engine::FieldList& f) {
  f("Anim", Anim)("OnDiveIn", OnDiveIn)("OnComeUp", OnComeUp);
  f("DiveIn", &SubWaterUnitBehaviorController::DiveIn)("ComeUp", &SubWaterUnitBehaviorController::ComeUp);
}

void SubWaterUnitBehaviorController::Change(bool under) {
  // A repeated order triggers no animation and raises no event.
  if (underWater == under) return;
  // Set before Show and the event, so listeners that ask IsUnderWater get the new state.
  underWater = under;
  Show(under);
  (under ? OnDiveIn : OnComeUp).Raise();
}

void SubWaterUnitBehaviorController::Show(bool under) {
  if (Anim) Anim->Trigger(under ? "DiveIn" : "ComeUp");
}

void SubmarineShotgunController::Fields(engine::FieldList& f) {
  SubWaterUnitBehaviorController::Fields(f);
  f("SetUnderWater", &SubmarineShotgunController::SetUnderWater);
}

void SubmarineBehaviorController::Fields(engine::FieldList& f) {
  SubWaterUnitBehaviorController::Fields(f);
  f("Colliders", Colliders)("OverWaterMovingFx", OverWaterMovingFx)("UnderWaterMovingFx", UnderWaterMovingFx);
}

// The GroundEnemy must sit on the same object, since OnFrame reads it without a check.
void SubmarineBehaviorController::OnCreated() { unit = Get<GroundEnemy>(); }

void SubmarineBehaviorController::OnEnabled() {
  underWater = showWave = false;
  for (const auto& collider : Colliders) collider->SetEnabled(true);
  MovingFx = UnderWaterMovingFx;
  if (MovingFx) MovingFx->Stop();
}

void SubmarineBehaviorController::OnFrame() {
  // The exchange returns last frame's value, so the wake is played or stopped only when movement
  // begins or ends, not in every frame.
  if (std::exchange(showWave, unit->IsMoving) != unit->IsMoving && MovingFx)
    showWave ? MovingFx->Play() : MovingFx->Stop();
}

void SubmarineBehaviorController::Show(bool under) {
  for (const auto& collider : Colliders) collider->SetEnabled(!under);
  // Only the wake being left is stopped here. The new one waits for OnFrame to see a move begin,
  // so a dive in mid-move doesn't start it.
  if (const auto& other = under ? OverWaterMovingFx : UnderWaterMovingFx) other->Stop();
  MovingFx = under ? UnderWaterMovingFx : OverWaterMovingFx;
  SubWaterUnitBehaviorController::Show(under);
}

}  // namespace ZD
