/*
 * Blinds the player through a state shared by clouds and veil, QuorrStaticClassStatus. A cloud
 * writes BlindStatus and raises ResetBlind; the veil takes that request in its next frame and
 * fades in or out. Opening waits until closing is done, so even a short visit to the smoke shuts
 * the veil fully.
 */
#include "game/enemy/zones/smoke_blind.h"

#include <utility>

#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/enemy/looks/small_effects.h"
#include "game/units/battle_targets.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<SmokeBlindController> registeredCloud;
static const engine::Registered<BlindController> registeredVeil;

// --- The cloud

static bool CanBeBlinded(const engine::Collider& other) {
  return other.object.HasTag(Constant::TAG_PLAYER) || other.Get<BaseTank>();
}

void SmokeBlindController::Fields(engine::FieldList& f) {
  f("TimeExist", TimeExist)("Setup", &SmokeBlindController::Setup);
}

void SmokeBlindController::Spawn(const engine::Object& cloud, engine::Vec2 place, float seconds) {
  // A template without this component is spawned all the same, but then nothing here times its
  // end.
  if (auto* smoke = Utils::Spawn(cloud, place).Get<SmokeBlindController>()) smoke->Setup(seconds);
}

void SmokeBlindController::OnEnabled() { transform.Turn(static_cast<float>(engine::RandomInt(0, 360))); }

void SmokeBlindController::Setup(float time) {
  TimeExist = time;
  Run(Lift());
}

engine::Routine SmokeBlindController::Lift() {
  co_await engine::Seconds(TimeExist);
  Utils::Despawn(object);
}

void SmokeBlindController::OnEnter(engine::Collider& other) {
  if (CanBeBlinded(other)) BlindPlayer();
}

void SmokeBlindController::OnExit(engine::Collider& other) {
  if (CanBeBlinded(other)) ExitBlindPlayer();
}

void SmokeBlindController::BlindPlayer() {
  auto& status = QuorrStaticClassStatus::Current();
  // BlindStatus says what is wanted and ResetBlind that it was said anew. The veil acts only on
  // the second, so both must be set.
  status.BlindStatus = status.ResetBlind = true;
}

void SmokeBlindController::ExitBlindPlayer() {
  auto& status = QuorrStaticClassStatus::Current();
  status.BlindStatus = status.StayBlind = false;
  status.ResetBlind = true;
}

// --- The veil

void BlindController::Fields(engine::FieldList& f) {
  f.Required("spriteBlackMark", spriteBlackMark)("TimeToBlind", TimeToBlind)("TimeExitBlind", TimeExitBlind);
  f("Darkness", Darkness);
  f.Required("SmokeChase", SmokeChase)("Rotate", Rotate);
}

void BlindController::OnFrame() {
  auto& status = QuorrStaticClassStatus::Current();
  // Taking the flag down while reading it makes each request count once. Several requests between
  // two frames become one, and the last BlindStatus decides.
  if (std::exchange(status.ResetBlind, false)) {
    // If the smoke is entered again, an old BlindOut would otherwise go on to despawn the chasing
    // smoke and switch off the veil during the new blinding.
    StopRoutines();  // a release that still waits
    if (status.BlindStatus)
      BlindIn();
    else
      Run(BlindOut());
  }
  // checkFollow stays on after a release and is cleared only by OnDisabled, so the veil keeps its
  // place on the vehicle between two blindings.
  if (checkFollow) Follow();
}

void BlindController::Follow() {
  const engine::Ref<GameUnit>& vehicle = BattleTargets::Current().Vehicle;
  // Without a living vehicle the veil and its smoke stay where they were last put.
  if (!vehicle || !vehicle->IsAlive()) return;
  transform.SetPosition(vehicle->transform.Position());
  if (const auto* tank = vehicle->Get<BaseTank>(); Rotate && tank && tank->bodyGround)
    transform.SetAngle(tank->bodyGround->transform.Angle());
  if (!SmokeChaseSpawn) return;
  SmokeChaseSpawn->transform.SetPosition(transform.Position());
  SmokeChaseSpawn->transform.SetAngle(transform.Angle());
}

engine::Tween& BlindController::Fade(float alpha, float seconds) {
  // The running fade has to end first, or two tweens would write the same alpha.
  tweener.Kill();
  tweener = engine::FadeTo(*spriteBlackMark, alpha, seconds);
  return tweener.Ease(engine::EEase::InOutSine);
}

void BlindController::BlindIn() {
  checkFollow = true;
  // Lowered before the fade starts, so that a release has something to wait for. With TimeToBlind
  // 0.5 and an exit after 0.2 seconds, BlindOut begins to fade about 0.3 seconds later.
  BlindDone = false;
  // When the smoke is entered again during a release, the chasing smoke is still there and is kept
  // instead of doubled.
  if (!SmokeChaseSpawn) SmokeChaseSpawn = Utils::Spawn(*SmokeChase, transform.Position());
  spriteBlackMark->SetEnabled(true);
  Fade(Darkness, TimeToBlind).OnComplete({this, [this] { BlindDone = true; }});
}

engine::Routine BlindController::BlindOut() {
  co_await engine::Until([this] { return BlindDone; });
  co_await Fade(0, TimeExitBlind);
  // Only after the fade, so the smoke clings to the vehicle until the veil has opened.
  Utils::Despawn(SmokeChaseSpawn.Get());
  spriteBlackMark->color.a = 0;
  spriteBlackMark->SetEnabled(false);
}

}  // namespace ZD
