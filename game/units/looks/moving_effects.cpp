/*
 * Ties effects to movement: wakes and tracks are switched on and off with it, while FxMoving
 * spawns single effects at intervals. Each component asks its enemy or mover once a frame. The two
 * ship controllers share ShowSpeed and ShowWave and differ in whom they ask.
 */
#include "game/units/looks/moving_effects.h"

#include "engine/anim/animator.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/units/base_mover.h"
#include "game/units/ground_enemy.h"

namespace ZD {

static const engine::Registered<ShipMovingAnimatorController> registered;
static const engine::Registered<ShipMovingAnimatorControllerNew> registeredNew;
static const engine::Registered<VehicalMovingSmoke> registeredSmoke;
static const engine::Registered<FxMoving> registeredFx;

void ShipMovingAnimatorController::Fields(engine::FieldList& f) {
  f("UseAnimator", UseAnimator)("Anim", Anim)("WaveFx", WaveFx);
}

void ShipMovingAnimatorController::OnCreated() {
  if (!Anim) Anim = Get<engine::Animator>();
  unit = Get<GroundEnemy>();
}

void ShipMovingAnimatorController::OnEnabled() {
  // Must agree with the stopped effect, or ShowWave would see no change and not start it on the
  // first move.
  showWave = false;
  if (WaveFx) WaveFx->Stop();
}

void ShipMovingAnimatorController::OnFrame() {
  ShowSpeed(unit->speed2);
  ShowWave(unit->IsMoving);
}

void ShipMovingAnimatorController::ShowSpeed(float speed) {
  if (UseAnimator && Anim) Anim->Set("Speed", speed);
}

void ShipMovingAnimatorController::ShowWave(bool show) {
  // Acts on a change only, so a running wake isn't started anew in each frame.
  if (std::exchange(showWave, show) != show && WaveFx) show ? WaveFx->Play() : WaveFx->Stop();
}

void ShipMovingAnimatorControllerNew::Fields(engine::FieldList& f) {
  ShipMovingAnimatorController::Fields(f);
  f("UseWaveFx", UseWaveFx)("unit", unit);
}

void ShipMovingAnimatorControllerNew::OnCreated() {
  ShipMovingAnimatorController::OnCreated();
  // This unit is a mover and hides the base's private one of the same name, which is an enemy and
  // serves only the base's OnFrame.
  if (!unit) unit = Get<BaseMover>();
}

void ShipMovingAnimatorControllerNew::OnEnabled() {
  // Without UseWaveFx the effect is left alone, neither stopped here nor played later.
  if (UseWaveFx) ShipMovingAnimatorController::OnEnabled();
}

void ShipMovingAnimatorControllerNew::OnFrame() {
  const bool moves = unit && unit->IsMoving();
  ShowSpeed(moves ? 1 : 0);
  if (UseWaveFx) ShowWave(moves);
}

void VehicalMovingSmoke::Fields(engine::FieldList& f) { f("unit", unit)("vetXe", vetXe); }

void VehicalMovingSmoke::OnCreated() {
  if (!unit) unit = Get<BaseMover>();
}

void VehicalMovingSmoke::OnFrame() {
  if (vetXe) vetXe->SetActive(unit->IsMoving());
}

void FxMoving::Fields(engine::FieldList& f) {
  f("unit", unit)("effectMoving", effectMoving)("offsetFx", offsetFx)("scaleFx", scaleFx)("rotateFx", rotateFx);
  f("fxDuration", fxDuration)("randomTimeMin", randomTimeMin)("randomTimeMax", randomTimeMax);
  f("PlayOnEnable", PlayOnEnable)("Play", &FxMoving::Play);
}

void FxMoving::OnCreated() {
  if (!unit) unit = Get<BaseMover>();
}

void FxMoving::OnFrame() {
  // The timer runs down even while PlayOnEnable is off, so after Play the first effect needn't
  // wait for a full interval.
  if ((timer -= engine::DeltaTime()) >= 0 || !PlayOnEnable) return;
  timer = engine::RandomFloat(randomTimeMin, randomTimeMax);
  // Standing still, it looks again after the random time alone.
  if (!unit->IsMoving()) return;
  // With fxDuration 3 and random times from 1 to 2, the next look comes 4 to 5 seconds after an
  // effect.
  timer += fxDuration;
  if (effectMoving) Utils::Spawn(*effectMoving, transform.ToWorld(offsetFx), rotateFx).transform.SetLocalScale(scaleFx);
}

}  // namespace ZD
