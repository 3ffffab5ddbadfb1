/*
 * Registers the rocket kinds and holds what some of them change in Rocket: the turn cap, the
 * moment of the burst, the point aimed at and the way the flight is set up. Delays run as routines
 * that sleep and then carry on with the same rocket. Where a kind changes speed or steering, it
 * sets the fields first and calls Init after.
 */
#include "game/enemy/bullets/rockets/rocket_kinds.h"

#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<RocketNewQuorr> registeredSteering;
static const engine::Registered<RocketBoss14> registeredPod;
static const engine::Registered<RocketHaveForce> registeredPushed;
static const engine::Registered<NewRocketBullet> registeredEven;
static const engine::Registered<Boss13RocketMini> registeredMini;
static const engine::Registered<RocketToTargetPos> registeredToPoint;
static const engine::Registered<RocketX> registeredX;

// The distance is left out on purpose of the sum, so the cap is the same on every step for a given
// sharpness, whose sign does not matter.
float NewRocketBullet::TurnCap(float /*distance*/) const {
  return std::abs(flight.steering.sharpness) * Steering::RATE * static_cast<float>(engine::Clock::STEP);
}

void Boss13RocketMini::Fields(engine::FieldList& f) {
  Rocket::Fields(f);
  f("waitTimeDespawn", waitTimeDespawn);
}

// Calls that come while the wait is running are ignored, so they neither restart nor shorten it.
// BurstLater then names Rocket::Despawn outright, since a plain Despawn would only start another
// wait.
void Boss13RocketMini::Despawn() {
  if (bursting.IsDone()) bursting = Run(BurstLater());
}

engine::Routine Boss13RocketMini::BurstLater() {
  co_await engine::Seconds(waitTimeDespawn);
  Rocket::Despawn();
}

void RocketToTargetPos::Fields(engine::FieldList& f) {
  Rocket::Fields(f);
  f("FXPrefabDeLai", FXPrefabDeLai);
}

// Init runs twice: here with following and turning off, for the straight stretch, and again from
// SteerLater with both on and the new speed in place.
void RocketToTargetPos::WaitFirst(engine::Object* chased, float timeOfChase, float timeMin, float timeMax,
                                  float speed) {
  target = chased;
  FollowTarget = CanRotate = false;
  FollowTime = timeOfChase;
  UseAttackWarning = true;
  HideAttackWarningTime = -1;
  Init();
  Run(SteerLater(engine::RandomFloat(timeMin, timeMax), speed));
}

engine::Routine RocketToTargetPos::SteerLater(float seconds, float speed) {
  co_await engine::Seconds(seconds);
  FollowTarget = CanRotate = true;
  bulletSpeed = speed;
  Init();
}

void RocketToTargetPos::Reach() {
  if (FXPrefabDeLai && !IsPushed()) Utils::Spawn(*FXPrefabDeLai, transform.Position());
  Despawn();
}

void RocketX::Fields(engine::FieldList& f) {
  Rocket::Fields(f);
  f("Target", Target)("RotationSpeed", RotationSpeed)("RotateMulStep", RotateAcceleration);
}

void RocketX::Init() {
  if (Target) target = Target;
  if (!target && weapon) target = weapon->OwnerTarget();
  // Start and reach are read before Rocket::Init and set again after it, so the gun's range holds
  // whatever that call does to the limit.
  const engine::Vec3 start = StartPos();
  const float reach = MaxDistance();
  Rocket::Init();
  LimitDistance(start, reach);
}

void RocketX::OnFrame() {
  // Launches the rocket from its first frame, for a gun that does not call Init itself.
  if (flight.time == 0) Init();
  Rocket::OnFrame();
}

}  // namespace ZD
