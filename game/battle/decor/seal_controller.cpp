/*
 * Looks round the seal and, when something on the chosen layers is in attack range, sends the
 * mover to a randomly picked jump point at a changed pace. When the mover is done, OnJump is
 * raised; SetAnimationJump then plays the side remembered from the pick. isJumping stays set after
 * arrival, so there is one dash until the object is enabled again.
 */
#include "game/battle/decor/seal_controller.h"

#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/core/utils/random_picks.h"
#include "game/units/base_mover.h"
#include "game/units/ground_enemy.h"

namespace ZD {

static const engine::Registered<SealController> registered;

constexpr float LOOKS_EVERY = 0.2f;

void PosJumpSeal::Fields(engine::FieldList& f) { f("posWorld", posWorld)("isJumpLeft", isJumpLeft); }

void SealController::Fields(engine::FieldList& f) {
  f.Required("unit", unit);
  f.Required("mover", mover);
  f.Required("anim", anim);
  f("layerDetect", layerDetect)("listPosJump", listPosJump)("speedRun", speedRun)("speedRunAnim", speedRunAnim);
  f("speedBaseAnim", speedBaseAnim)("OnJump", OnJump)("Jump", &SealController::Jump);
  f("SetAnimationJump", &SealController::SetAnimationJump)("DestroySeal", &SealController::DestroySeal);
}

void SealController::OnStarted() { anim->speed = speedBaseAnim; }

void SealController::OnFrame() {
  if (unit->speed2 > 0.00001f) {
    anim->Set("MoveX", unit->deltaX);
    anim->Set("MoveY", unit->deltaY);
  }
  // The circle is queried at most once in 0.2 seconds, not in each frame, and no longer once it
  // has set off.
  if (isJumping || (time += engine::DeltaTime()) < LOOKS_EVERY) return;
  time = 0;
  if (engine::FirstInCircle(transform.Position(), unit->AttackRange, layerDetect)) Jump();
}

void SealController::Jump() {
  if (isJumping || listPosJump.empty()) return;
  isJumping = true;
  const PosJumpSeal& point = Utils::Random(listPosJump);
  isJumpLeft = point.isJumpLeft;
  anim->speed = speedRunAnim * speedBaseAnim;
  mover->Go(point.posWorld);
  // Worked out from the unit's own speed: 1.5 with a speedRun of 2 makes 3.
  mover->SetMoveSpeed(unit->MoveSpeed * speedRun);
  mover->OnDone.Add(this, &SealController::JumpDone);
}

void SealController::JumpDone(GameUnit&) {
  anim->speed = speedBaseAnim;
  if (isJumping) OnJump.Raise();
}

void SealController::SetAnimationJump() { anim->Trigger(isJumpLeft ? "JumpLeft" : "JumpRight"); }

engine::Routine SealController::Vanish(float seconds) {
  co_await engine::Seconds(seconds);
  object.SetActive(false);
}

// Takes back the handler and the speed that Jump gave the mover.
void SealController::OnDisabled() {
  if (!mover || !unit) return;
  mover->OnDone.Remove(this, &SealController::JumpDone);
  mover->SetMoveSpeed(unit->MoveSpeed);
}

}  // namespace ZD
