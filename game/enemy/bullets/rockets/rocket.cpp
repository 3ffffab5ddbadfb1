/*
 * Flies a homing rocket in two beats: OnFrame aims, turns and sets the velocity, and OnStep tests
 * for arrival and moves by that velocity. Launchers fill in the public fields first, since Init
 * copies some of them into `flight`, which holds the state of one flight. Subclasses can change
 * the aim, the turn limit, the arrival and the burst through virtual methods. Despawn runs the
 * ending once, and OnDisabled empties `flight` for the next launch.
 */
#include "game/enemy/bullets/rockets/rocket.h"

#include <algorithm>
#include <utility>

#include "engine/core/layers.h"
#include "engine/physics/collider.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/turning.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<Rocket> registered;
static const engine::Registered<RocketEnemy> registeredEnemy;

constexpr float STEP = engine::Clock::STEP;  // the turn of a frame is measured by the physics step
constexpr float LONGEST_FLIGHT = 20;         // seconds, after which one that has missed is long out of sight

void Rocket::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("TargetOffset", TargetOffset)("FollowTarget", FollowTarget)("FollowTime", FollowTime);
  f("DestroyWhenReachTarget", DestroyWhenReachTarget)("DestroyDeltaDistance", DestroyDeltaDistance);
  f("CanRotate", CanRotate)("StartRotateAcceleration", StartRotateAcceleration);
  f("RotateAcceleration", RotateAcceleration)("haveForce", haveForce)("speedWhenSpawn", speedWhenSpawn);
  f("timeReturnSpeed", timeReturnSpeed)("TimeRocketAlive", TimeRocketAlive);
  f("UseAttackWarning", UseAttackWarning)("HideAttackWarningTime", HideAttackWarningTime);
  f("AttackWarningPrefab", AttackWarningPrefab)("ExplosionFXPrefab", ExplosionFXPrefab);
  f("DestroyedMarkPrefab", DestroyedMarkPrefab)("FX", FX)("SmokeAnchor", SmokeAnchor);
}

// Launchers of all kinds share the pool, and each says only some of these.
void Rocket::OnTaken(const engine::Component& original) {
  EnemyBullet::OnTaken(original);
  const auto& fresh = static_cast<const Rocket&>(original);
  // Restores from the original what an earlier launcher may have changed, so one that leaves a
  // field alone gets its default.
  for (auto flag : {&Rocket::FollowTarget, &Rocket::CanRotate, &Rocket::UseAttackWarning}) this->*flag = fresh.*flag;
  for (auto number : {&Rocket::FollowTime, &Rocket::StartRotateAcceleration, &Rocket::RotateAcceleration,
                      &Rocket::TimeRocketAlive, &Rocket::HideAttackWarningTime})
    this->*number = fresh.*number;
  TargetOffset = fresh.TargetOffset;
}

void Rocket::SetDestination(engine::Vec2 point) {
  flight.destination = point + TargetOffset;
  flight.hasDestination = true;
}

// It can be called again in mid-flight, as RocketCollabSoldier does: old timers go, while the
// trail, the mark and a destination already set are kept.
void Rocket::Init() {
  timers.Clear();
  flight.steering = {StartRotateAcceleration};
  flight.time = 0;
  flight.follows = FollowTarget;
  flight.steers = CanRotate;
  const float speed = bulletSpeed;
  EndFlight();  // it moves by itself, also when a gun has launched it
  bulletSpeed = speed;
  LimitDistance(transform.Position(), 0);
  if (FX && !flight.smoke) flight.smoke = Utils::Spawn(*FX, transform.Position());
  FollowSmoke();
  if (FollowTarget && FollowTime > 0) timers.Add(engine::After(FollowTime, {this, [this] { StopFollowing(); }}));
  // Aim comes before the mark, which needs the destination; with neither a living target nor a
  // point set there is no mark.
  Aim();
  if (!UseAttackWarning || !flight.hasDestination || flight.warning) return;
  flight.warning = Mark(AttackWarningPrefab, flight.destination);
  if (HideAttackWarningTime > 0)
    timers.Add(engine::After(HideAttackWarningTime, {this, [this] { flight.warning.Hide(); }}));
}

// A wreck is put far away: it goes on to where that fell.
void Rocket::Aim() {
  if (const engine::Object* living = GameUnit::Living(target.Get())) SetDestination(living->transform.Position());
}

void Rocket::StopFollowing() {
  flight.follows = false;
  flight.steers = DestroyWhenReachTarget;
}

void Rocket::OnFrame() {
  // Turns are sized by STEP and not by the frame's time, so without this it would go on turning
  // while time stands still.
  if (engine::DeltaTime() == 0) return;
  const bool isPushed = IsPushed();
  flight.time += engine::DeltaTime();
  if (flight.time > (TimeRocketAlive > 0 ? TimeRocketAlive : LONGEST_FLIGHT)) return Despawn();
  if (!isPushed && flight.follows) {
    Aim();
    flight.warning.MoveTo(flight.destination);
  }
  if (!isPushed && flight.steers && flight.hasDestination) Steer();
  flight.velocity = transform.Up() * (isPushed ? speedWhenSpawn : bulletSpeed);
}

void Rocket::OnStep() {
  // Reach is virtual and may or may not end the rocket, so IsOver decides whether it still moves.
  if (HasArrived()) Reach();
  if (IsOver()) return;
  transform.Move(flight.velocity * engine::DeltaTime());
  FollowSmoke();
}

bool Rocket::HasArrived() const {
  // The velocity is that of the last frame, so a push counts too: at 10 units a second and a step
  // of 0.02 the reach is 0.2 rather than the default 0.1.
  const float near = std::max(DestroyDeltaDistance, flight.velocity.Length() * STEP);  // a fast one doesn't fly past it
  return DestroyWhenReachTarget && flight.hasDestination && (flight.destination - transform.Position()).Length() < near;
}

void Rocket::Steer() {
  flight.steering.Grow(RotateAcceleration, bulletSpeed, STEP);
  const float distance = (flight.destination - transform.Position()).Length();
  Helper::TurnTowards(transform, flight.destination, TurnCap(distance));
}

float Rocket::TurnCap(float distance) const { return flight.steering.Most(bulletSpeed, distance, STEP); }

void Rocket::FollowSmoke() {
  if (!flight.smoke) return;
  const engine::Transform& tail = SmokeAnchor ? SmokeAnchor->transform : transform;
  flight.smoke->transform.SetPosition(tail.Position());
  flight.smoke->transform.SetAngle(tail.Angle());
}

void Rocket::Burst() {
  if (ExplosionFXPrefab) Utils::Spawn(*ExplosionFXPrefab, transform.Position());
  if (DestroyedMarkPrefab) Utils::Spawn(*DestroyedMarkPrefab, transform.Position());
}

void Rocket::Despawn() {
  // The flag hasBurst is set before anyone is told of the end, so a listener that calls Despawn
  // again gets no second burst.
  if (IsOver() || std::exchange(flight.hasBurst, true)) return;
  Burst();
  flight.warning.Hide();
  std::exchange(OnDestroyCallback, {})(Data);
  OnImpact.Raise();
  EnemyBullet::Despawn();
}

void Rocket::OnDisabled() {
  EnemyBullet::OnDisabled();
  timers.Clear();
  OnDestroyCallback = {};
  // The trail must be ended before `flight` is emptied, which drops the reference to it.
  EndTrail(flight.smoke.Get());
  flight = {};
}

void RocketEnemy::OnEnter(engine::Collider& other) {
  const int layer = other.object.Layer();
  if (layer != engine::LayerNumber("PLAYER_RANGE") && layer != engine::LayerNumber("PLAYER_BULLET"))
    Rocket::OnEnter(other);
}

// Smoke without particles has nothing to run out and goes at once. Null takes that branch too, so
// Utils::Despawn is called with null.
void EndTrail(engine::Object* smoke) {
  if (auto* trail = smoke ? smoke->Get<engine::ParticleSystem>() : nullptr)
    trail->Stop();
  else
    Utils::Despawn(smoke);
}

}  // namespace ZD
