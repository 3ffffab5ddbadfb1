/*
 * A gun fires rockets that stagger about at random until their time is up. Launch plays the
 * animation, waits, then spawns a rocket, passes it the weapon's Reeling values and calls
 * ShotBullet. From then on the rocket's own routine, Reel, steers it frame by frame. Speed,
 * turning and the time left are local to that routine, so each flight starts afresh.
 */
#include "game/enemy/weapons/launchers/rocket_random_rotate_shot.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

static const engine::Registered<RocketRandomRotateShot> registered;
static const engine::Registered<RandomRotateRocket> registeredRocket;

void Reeling::Fields(engine::FieldList& f) {
  f("rocketTimeAlive", rocketTimeAlive)("maxStepTime", maxStepTime);
  f("startSpeed", startSpeed)("maxMoveSpeed", maxMoveSpeed)("SpeedAcceleration", SpeedAcceleration);
  f("startAngularSpeed", startAngularSpeed)("startAngularAcceleration", startAngularAcceleration);
  f("angularAccelerationInscrease", angularAccelerationInscrease);
}

void RandomRotateRocket::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  reeling.Fields(f);
  f("weight", weight);
}

void RandomRotateRocket::ShotBullet() {
  // Two Reel routines on one rocket would move it twice a frame, so an earlier one is stopped
  // first.
  StopRoutines();
  Run(Reel());
}

engine::Routine RandomRotateRocket::Reel() {
  float multiple = static_cast<float>(Utils::Random(weight));
  // Each draw of multiple holds for a random time up to maxStepTime. If that is 0, a new one is
  // drawn every frame.
  float stepLeft = engine::RandomFloat(0, reeling.maxStepTime);
  float speed = reeling.startSpeed;
  float angularSpeed = reeling.startAngularSpeed, angularAcceleration = reeling.startAngularAcceleration;
  for (float alive = 0; alive < reeling.rocketTimeAlive;) {
    const float dt = engine::DeltaTime();
    alive += dt;
    if (stepLeft > 0) {
      stepLeft -= dt;
    } else {
      stepLeft = engine::RandomFloat(0, reeling.maxStepTime);
      multiple = static_cast<float>(Utils::Random(weight));
    }
    // The limit is tested before the gain, so speed can pass it by up to one frame's worth: 9.9
    // with a limit of 10 and a gain of 0.4 ends at 10.3 and stays there.
    if (speed < reeling.maxMoveSpeed) speed += dt * reeling.SpeedAcceleration;
    angularAcceleration += dt * reeling.angularAccelerationInscrease;
    // A multiple of 0 keeps the rocket on a straight course and its angular speed unchanged, while
    // the acceleration goes on growing for the next draw.
    angularSpeed += dt * angularAcceleration * multiple;
    transform.Turn(dt * angularSpeed * multiple);
    // Moved after the turn, so the step already follows the new heading.
    transform.Move(transform.Up() * (speed * dt));
    co_await engine::NextFrame();
  }
  // Running out of time counts as an impact for the listeners, who are told before the rocket is
  // despawned.
  OnImpact.Raise();
  Despawn();
}

void RocketRandomRotateShot::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("anim", anim)("attackTrigger", attackTrigger)("animDelay", animDelay);
  reeling.Fields(f);
}

void RocketRandomRotateShot::OnDisabled() {
  GunWeapon::OnDisabled();
  Stop();
}

engine::Routine RocketRandomRotateShot::Launch() {
  if (anim) anim->Trigger(attackTrigger);
  co_await engine::Seconds(animDelay);
  PlayFx();
  // Read after the delay, so the rocket leaves from where the muzzle is by then.
  const engine::Vec3 here = transform.Position();
  auto& rocket = Utils::Spawn(*bulletTemplate, here, transform.Angle() + angle).Need<RandomRotateRocket>();
  rocket.damage = damage;
  rocket.Setup(*this, 0, here);
  // This has to come before ShotBullet, because Reel takes its starting speeds only once, when it
  // begins.
  rocket.SetUpRocket(reeling);
  rocket.ShotBullet();
}

}  // namespace ZD
