/*
 * Runs four set pieces of an arena: a camera sweep, a trail, fires that go out, and a unit that
 * dies on contact. The first three start a routine from a wired call and pace it by waits, while
 * the last answers a trigger at once. The sweep borrows the battle camera's target and offset, so
 * every way out of it has to pass through GiveBack.
 */
#include "game/battle/props/arena_scripts.h"

#include <utility>

#include "engine/physics/collider.h"
#include "engine/render/camera_follow.h"
#include "engine/time/tween.h"
#include "game/battle/cam_controller.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<CamBoss> registeredSweep;
static const engine::Registered<WormMoveDownGround> registeredTrail;
static const engine::Registered<FireController> registeredFire;
static const engine::Registered<AOE_Impat> registeredDetonator;

// --- The sweep

static engine::CameraFollow* BattleCamera() {
  const bool isThere = GameplayManager::Instance && GameplayManager::Instance->camController;
  return isThere ? GameplayManager::Instance->camController->follow.Get() : nullptr;
}

void CamBoss::Fields(engine::FieldList& f) {
  f.Required("transToGo", transToGo)("timeStopInBoss", timeStopInBoss)("distanceMoveCam", distanceMoveCam);
  f("speedMoveCam", speedMoveCam)("animationCurve", animationCurve)("StartCam", &CamBoss::StartCam);
}

void CamBoss::StartCam() {
  // TargetCam also marks a sweep under way. A second start would save transToGo as the target to
  // return to, and the camera would never get back to the vehicle.
  if (BattleCamera() && !TargetCam) Run(Sweep());
}

engine::Routine CamBoss::Sweep() {
  TargetCam = std::exchange(BattleCamera()->target, transToGo);
  offsetCam = std::exchange(BattleCamera()->offset, {});
  co_await engine::Seconds(timeStopInBoss);
  engine::Transform& anchor = transToGo->transform;
  // With the defaults, a rest of 1.5 s and 3 units at speed 1 make a sweep of 4.5 s.
  co_await engine::MoveYTo(anchor, anchor.Position().y - distanceMoveCam, engine::AtSpeed(speedMoveCam))
      .Ease(animationCurve);
  GiveBack();
}

// Unless another has taken the camera meanwhile.
void CamBoss::GiveBack() {
  if (!TargetCam) return;
  engine::CameraFollow* camera = BattleCamera();
  if (camera && camera->target.Get() == transToGo.Get()) {
    camera->target = TargetCam;
    camera->offset = offsetCam;
  }
  // Cleared even if the camera now follows something else, so that StartCam can work again.
  TargetCam = nullptr;
}

// --- The trail

void WormMoveDownGround::Fields(engine::FieldList& f) {
  f.Required("trailThorn", trailThorn).Required("Owner", Owner)("distanceSpawn", distanceSpawn);
  f("Go", &WormMoveDownGround::Go);
}

void WormMoveDownGround::Go() {
  // Ends the trail of an earlier call; otherwise two routines would lay pieces side by side.
  StopRoutines();
  Run(LayTrail());
}

void WormMoveDownGround::SpawnOil() { Utils::Spawn(*trailThorn, transform.Position()); }

engine::Routine WormMoveDownGround::LayTrail() {
  engine::Vec3 lastPos = transform.Position();
  do {
    co_await engine::NextFrame();
    // In a do-while loop, continue jumps to the condition, so the routine still ends with the
    // owner's life while this is switched off.
    if (!IsEnabled()) continue;
    // While enabled, this is checked every second frame and lays at most one piece. At 0.3 units a
    // frame and a distanceSpawn of 0.1, pieces lie 0.6 apart.
    if (Owner->IsAlive() && (transform.Position() - lastPos).Length() > distanceSpawn) {
      SpawnOil();
      lastPos = transform.Position();
    }
    co_await engine::NextFrame();
  } while (Owner->IsAlive());
}

// --- Fires

void FireController::Fields(engine::FieldList& f) {
  f("imageFire", imageFire)("Fire", Fire)("TurnOffFire", &FireController::TurnOffFire);
}

void FireController::OnStarted() {
  for (const auto& picture : imageFire) picture->transform.SetLocalScale({1, 1, 1});
  for (const auto& fire : Fire) fire->SetActive(true);
}

void FireController::TurnOffFire() { Run(PutOut()); }

engine::Routine FireController::PutOut() {
  // These tweens are not awaited: they run for 2 s beside the wait below, which switches the fires
  // off after 1.4 s.
  for (const auto& picture : imageFire) engine::ScaleTo(picture->transform, {0, 0, 1}, 2);
  co_await engine::Seconds(1.4f);
  for (const auto& fire : Fire) fire->SetActive(false);
}

// --- The detonator

void AOE_Impat::Fields(engine::FieldList& f) { f.Required("unit", unit); }

void AOE_Impat::OnEnter(engine::Collider& other) {
  const auto* vehicle = BossKillZone::IsPlayer(other) ? other.Get<BaseTank>() : nullptr;
  // A wreck does not set it off; the vehicle must still be alive.
  if (vehicle && vehicle->IsAlive()) unit->Die();
}

}  // namespace ZD
