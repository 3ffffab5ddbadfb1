/*
 * Steers animals that sit beside a GroundEnemy: their movement goes to the animator, and some time
 * after meeting the target they leave. The first meeting starts a clock, and RunOff follows when
 * it passes timeAlive. A runaway loses its death listeners before it dies, so the bonus counter
 * here hears only of other deaths.
 */
#include "game/enemy/kinds/critters.h"

#include "engine/anim/animator.h"
#include "engine/core/log.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/core/game_mode.h"
#include "game/core/utils/constant.h"
#include "game/units/base_mover.h"

namespace ZD {

static const engine::Registered<ChickenController> registered;
static const engine::Registered<FrogController> registeredFrog;
static const engine::Registered<SheepController> registeredSheep;
static const engine::Registered<OnChickenDieWayBonus> registeredBonus;

void ChickenController::Fields(engine::FieldList& f) {
  f("unit", unit)("Scare", Scare)("MaxSpeed", MaxSpeed)("positionOut", positionOut)("timeAlive", timeAlive);
  f("Anim", Anim)("MoveX", MoveX)("MoveY", MoveY);
}

void ChickenController::OnCreated() {
  if (!unit) unit = Get<GroundEnemy>();
  if (!Anim) Anim = Get<engine::Animator>();
}

void ChickenController::OnEnabled() {
  if (Scare) Scare->SetActive(false);
  timer = 0;
  behaviourActive = true;
  meetPlayer = false;
}

void ChickenController::OnFrame() {
  // While it stands still the last direction is kept, so the animal doesn't lose its facing.
  if (Anim && unit->speed2 > 0) {
    Anim->Set(MoveX, unit->deltaX);
    Anim->Set(MoveY, unit->deltaY);
  }
  if (timeAlive <= 0 || !behaviourActive) return;
  // The meeting is remembered: a target that leaves ChaseRange afterwards does not stop the clock.
  if (!meetPlayer) {
    meetPlayer =
        unit->Target && (unit->Target->transform.Position() - transform.Position()).Length() < unit->ChaseRange;
  } else if ((timer += engine::DeltaTime()) > timeAlive) {
    RunOff();
  }
}

void ChickenController::RunOff() {
  behaviourActive = false;
  // The unit and its mover are halted first, so that they don't pull against the tween on the same
  // transform.
  unit->GoDisable();
  if (unit->Mover) unit->Mover->Stop();
  // The goal is relative to the present place: from (2, 1) a positionOut of (10, 0) leads to (12,
  // 1).
  engine::MoveTo(unit->transform, transform.Position() + positionOut, engine::AtSpeed(MaxSpeed))
      .Ease(engine::EEase::Linear)
      .OnComplete({this, [this] {
                     unit->OnDie.Clear();  // it wasn't the player's doing
                     unit->Die();
                   }});
}

void FrogController::Fields(engine::FieldList& f) {
  ChickenController::Fields(f);
  f("Owner", Owner)("stepDistance", stepDistance);
}

void FrogController::OnStarted() {
  if (!Owner) Owner = Get<GameUnit>();
  // Owner may be a unit that is no Enemy; then the reference stays empty and OnEnter does nothing.
  enemy = dynamic_cast<Enemy*>(Owner.Get());
  if (!enemy) engine::LogError(object.Path() + ": An enemy is required!");
}

void FrogController::OnEnter(engine::Collider& other) {
  if (!enemy || !other.object.HasTag(Constant::TAG_PLAYER)) return;
  if (GameUnit* player = GameUnit::Of(other)) player->TakeDamage(enemy->Damage, true);
  // It dies on touching a collider with the player's tag, even if no unit was found there to hurt.
  enemy->Die();
}

void OnChickenDieWayBonus::Fields(engine::FieldList& f) { f("unit", unit); }

void OnChickenDieWayBonus::OnEnabled() {
  // In other modes nothing is subscribed, so no hit is sent.
  if (!IsMode(EModeGamePlay::CAMPAIGN)) return;
  if (!unit) unit = Get<GroundEnemy>();
  unit->OnDie.Add(this, &OnChickenDieWayBonus::Count);
}

void OnChickenDieWayBonus::OnDisabled() {
  if (unit) unit->OnDie.Remove(this, &OnChickenDieWayBonus::Count);
}

}  // namespace ZD
