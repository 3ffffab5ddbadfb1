/*
 * Takes a tower round through charging, firing and cooling, and works its gun. Each frame the
 * controller hands the elapsed seconds to the bar, which keeps the progress as shares of its
 * length; when a share is full or used up, the bar calls the controller's matching Done method,
 * and that begins the next phase. While firing, the controller also switches the detector by
 * whether a vehicle is in the ring, and the detector picks the target, aims and shoots.
 */
#include "game/battle/hazards/player_tower.h"

#include <algorithm>
#include <utility>

#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/units/aiming/aiming_controller.h"
#include "game/units/player_mate.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<TowerPlayerController> registered;
static const engine::Registered<TowerPlayerDetectEnemy> registeredDetector;
static const engine::Registered<TowerPlayerBGBarSpriteController> registeredBar;

static constexpr float BLINK_ALPHA = 0.2f;

// --- The gun

void TowerPlayerDetectEnemy::Fields(engine::FieldList& f) {
  f.Required("unit", unit).Required("aimingController", aimingController);
}

void TowerPlayerDetectEnemy::OnStay(engine::Collider& other) {
  Enemy* enemy = active ? AsEnemy(other.Get<GameUnit>()) : nullptr;
  const auto distance = [this](const Enemy& one) {
    return engine::Vec2(one.transform.Position() - transform.Position()).Length();
  };
  // Both distances are measured afresh, since both enemies may have moved. While inactive it takes
  // on no new target, but keeps the one it has.
  if (enemy && (!closestEnemy || distance(*enemy) < distance(*closestEnemy))) closestEnemy = enemy;
}

void TowerPlayerDetectEnemy::OnFrame() {
  // Must come before the target is handed on, or the gun would aim at a fallen enemy for another
  // frame.
  if (closestEnemy && !closestEnemy->IsAlive()) closestEnemy = nullptr;
  aimingController->Target = closestEnemy ? &closestEnemy->object : nullptr;
  if (!active || !closestEnemy) return Stop();
  Attack();
}

void TowerPlayerDetectEnemy::Attack() {
  aimingController->Active();
  unit->Attack();
}

void TowerPlayerDetectEnemy::Stop() {
  aimingController->Deactivate();
  unit->StopAttack(0);
}

// --- The phases

void TowerPlayerController::Fields(engine::FieldList& f) {
  using Tower = TowerPlayerController;
  f.Required("bgController", bgController).Required("detectObj", detectObj)("detectRange", detectRange);
  f("timeCharging", timeCharging)("timeAttack", timeAttack)("timeCooling", timeCooling);
  f("Charging", &Tower::Charging)("Attack", &Tower::Attack)("Cooling", &Tower::Cooling);
  f("ChargingDone", &Tower::ChargingDone)("AttackDone", &Tower::AttackDone)("CoolingDone", &Tower::CoolingDone);
}

void TowerPlayerController::OnStarted() {
  Charging();
  // The detector's circle gets its radius from detectRange, whatever its collider was set to.
  detectObj->object.Need<engine::CircleCollider>().SetRadius(detectRange);
}

void TowerPlayerController::OnEnter(engine::Collider& other) {
  if (auto* tank = other.Get<BaseTank>()) chargeTank = tank;
}

void TowerPlayerController::OnExit(engine::Collider& other) {
  if (other.Get<BaseTank>()) chargeTank = nullptr;
}

void TowerPlayerController::OnFrame() {
  const float seconds = engine::DeltaTime();
  // An empty ring drains the charge as fast as a vehicle fills it.
  if (waitCharging) bgController->Charging(chargeTank ? seconds : -seconds);
  if (attacking) {
    bgController->Firing(seconds);
    detectObj->active = static_cast<bool>(chargeTank);
  }
  // Firing may have ended the attack just above, and the line after it then switched the detector
  // on again if a vehicle is in the ring. Switching it off here undoes that, so this block has to
  // stay below the attack's.
  if (cooling) {
    detectObj->active = false;
    bgController->Cooling(seconds);
  }
}

void TowerPlayerController::Cooling() {
  detectObj->active = false;
  cooling = true;
}

void TowerPlayerController::ChargingDone() {
  waitCharging = false;
  Attack();
}

void TowerPlayerController::AttackDone() {
  attacking = false;
  Cooling();
}

void TowerPlayerController::CoolingDone() {
  cooling = false;
  Charging();
}

// --- The bar

void TowerPlayerBGBarSpriteController::Fields(engine::FieldList& f) {
  f.Required("controller", controller).Required("topPoint", topPoint).Required("bottomPoint", bottomPoint);
  f.Required("greenBar", greenBar).Required("redBar", redBar)("fadeTime", fadeTime);
}

void TowerPlayerBGBarSpriteController::OnStarted() {
  // The two points give the height of a full bar. If they are 2 apart, a share of 0.5 is drawn 1
  // high.
  barHigh = topPoint->transform.Position().y - bottomPoint->transform.Position().y;
  sizeX = greenBar->Size().x;
  Show(0, 0);
}

void TowerPlayerBGBarSpriteController::Show(float greenShare, float redShare) {
  green = greenShare;
  red = redShare;
  greenBar->SetSize({sizeX, green * barHigh});
  redBar->SetSize({sizeX, red * barHigh});
}

void TowerPlayerBGBarSpriteController::Charging(float seconds) {
  // With 3 seconds to charge, 0.3 seconds add 0.1. The share stops at 0 but may pass 1 slightly;
  // the next call then finishes the phase, even if the vehicle has just left, and ChargingDone
  // sets it to exactly 1.
  green < 1 ? Show(std::max(0.0f, green + seconds / controller->timeCharging), red) : ChargingDone();
}

void TowerPlayerBGBarSpriteController::Firing(float seconds) {
  const float left = green - seconds / controller->timeAttack;
  // Leaves before the fade below, so that no blinking starts once the phase is over.
  if (left <= 0) return FiringDone();
  Show(left, red);
  // Firing runs every frame, and the flag lets only the first call of a phase start the endless
  // blink.
  if (!std::exchange(startFaded, true))
    engine::FadeTo(*greenBar, BLINK_ALPHA, fadeTime).Loop(engine::FOREVER, engine::ELoop::BackAndForth);
}

void TowerPlayerBGBarSpriteController::Cooling(float seconds) {
  const float left = red - seconds / controller->timeCooling;
  left > 0 ? Show(green, left) : CoolingDone();
}

void TowerPlayerBGBarSpriteController::ChargingDone() {
  // Red is filled here, while green covers it, so that Cooling finds a whole bar to drain.
  Show(1, 1);
  controller->ChargingDone();
}

void TowerPlayerBGBarSpriteController::FiringDone() {
  Show(0, red);
  // The blink has no end of its own and would go on changing the alpha after the colour is reset.
  // Clearing startFaded lets the next attack blink again.
  engine::KillTweens(*greenBar);
  greenBar->color = {};
  startFaded = false;
  controller->AttackDone();
}

void TowerPlayerBGBarSpriteController::CoolingDone() {
  Show(green, 0);
  controller->CoolingDone();
}

}  // namespace ZD
