/*
 * Drives small animals by a per-frame check: once the player has come within the unit's chase
 * range, a timer runs, and at its end the animal moves away and dies. A frog adds contact to this:
 * touching the player hurts him and ends the frog. OnEnabled resets the state, so an animal that
 * is used again starts unafraid.
 */
#include "game/units/kinds/critters.h"

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/core/utils/constant.h"
#include "game/enemy/ai/base_mover.h"

namespace ZD {

static const engine::Registered<ChickenController> registered;
static const engine::Registered<FrogController> registeredFrog;

void ChickenController::Fields(engine::FieldList& f) {
  f("unit", unit)("Scare", Scare)("MaxSpeed", MaxSpeed)("positionOut", positionOut)("timeAlive", timeAlive);
}

void ChickenController::OnCreated() {
  if (!unit) unit = Get<GroundEnemy>();
}

void ChickenController::OnEnabled() {
  if (Scare) Scare->SetActive(false);
  timer = 0;
  behaviourActive = true;
  meetPlayer = false;
}

void ChickenController::OnFrame() {
  if (timeAlive <= 0 || !behaviourActive) return;
  if (!meetPlayer) {
    // Once true it stays so until the next OnEnabled: walking away again doesn't stop the timer.
    meetPlayer =
        unit->Target && (unit->Target->transform.Position() - transform.Position()).Length() < unit->ChaseRange;
  } else if ((timer += engine::DeltaTime()) > timeAlive) {
    RunOff();
  }
}

void ChickenController::RunOff() {
  // Keeps OnFrame from starting a second run while this one is under way.
  behaviourActive = false;
  unit->GoDisable();
  if (unit->Mover) unit->Mover->Stop();
  engine::MoveTo(unit->transform, transform.Position() + positionOut, engine::AtSpeed(MaxSpeed))
      .Ease(engine::EEase::Linear)
      .OnComplete({this, [this] {
                     unit->OnDie.Clear();  // it wasn't the player's doing
                     unit->Die();
                   }});
}

void FrogController::Fields(engine::FieldList& f) {
  ChickenController::Fields(f);
  f("stepDistance", stepDistance);
}

void FrogController::OnEnter(engine::Collider& other) {
  if (!other.object.HasTag(Constant::TAG_PLAYER)) return;
  // The frog dies below even if no unit belongs to the collider.
  if (GameUnit* player = GameUnit::Of(other)) player->TakeDamage(unit->Damage, true);
  unit->Die();
}

}  // namespace ZD
