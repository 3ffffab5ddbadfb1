/*
 * Runs two guns that take their cue from a lamp's detected flag: a turning flame and a set of
 * rocket tubes. The flame copies the flag into shotting each frame, and its Stream routine fires
 * while that is set. The launcher looks at the flag between waves, so a wave once begun is emptied
 * whatever the lamp sees. In both, isShooting keeps a repeated Attack from starting a second loop,
 * and Stop also clears what the gun shows.
 */
#include "game/bosses/zone_15/boss_15_weapons.h"

#include <utility>

#include "engine/core/object.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "engine/time/routine.h"
#include "game/bosses/zone_15/boss_15_detect_zone.h"

namespace ZD {

static const engine::Registered<Boss15DetectZone> registeredLamplight;
static const engine::Registered<FlameGunBoss15> registeredFlame;
static const engine::Registered<RocketLaunchBoss15> registeredLauncher;
static const engine::Registered<RocketBoss15> registeredRocket;

using engine::DeltaTime;
using engine::Routine;
using engine::Seconds;

void LampWeapon::Fields(engine::FieldList& f) {
  EndlessGun::Fields(f);
  f.Required("detectZone", detectZone);
}

// --- Flame

void FlameGunBoss15::Fields(engine::FieldList& f) {
  LampWeapon::Fields(f);
  f.Required("childFx", childFx).Required("firePos", firePos).Required("gunBase", gunBase);
  f("rotateDirection", rotateDirection)("bulletRate", bulletRate)("startRotateSpeed", startRotateSpeed);
  f("rotateSpeedIncereasePerSecond", rotateSpeedIncereasePerSecond)("maxRotateSpeed", maxRotateSpeed);
}

void FlameGunBoss15::OnStarted() {
  currentRotateSpeed = startRotateSpeed;
  childFx->Stop();
  // Particles and bullets get one speed, and the reach follows from it, so the unseen bullets keep
  // to the visible flame. A speed of 10 and a longest lifetime of 1.5 give a reach of 15.
  childFx->speed = bulletSpeed;
  MaxDistance = bulletSpeed * childFx->lifetime.most;
}

void FlameGunBoss15::Attack() {
  if (!std::exchange(isShooting, true)) Run(Stream());
}

void FlameGunBoss15::Stop() {
  LampWeapon::Stop();
  Burn(false);
}

void FlameGunBoss15::Burn(bool on) {
  // Acts on a change alone, so OnFrame can call it every frame without restarting the particles.
  if (std::exchange(shotting, on) != on && childFx) on ? childFx->Play() : childFx->Stop();
}

void FlameGunBoss15::OnFrame() {
  if (!isShooting) return;
  Burn(detectZone->detected);
  const float gain = rotateSpeedIncereasePerSecond * DeltaTime();
  // In the dark the speed falls at the rate it rose, while the base stands still. With the
  // defaults, eight seconds of light take it from 20 to 180, and three dark ones bring it back to
  // 120.
  if (!shotting) {
    if (currentRotateSpeed > startRotateSpeed) currentRotateSpeed -= gain;
    return;
  }
  if (currentRotateSpeed < maxRotateSpeed) currentRotateSpeed += gain;
  gunBase->transform.Turn(currentRotateSpeed * DeltaTime() * (rotateDirection == RotateDir::ClockWise ? -1 : 1));
}

Routine FlameGunBoss15::Stream() {
  while (true) {
    if (shotting) {
      Fire(firePos->transform.Position(), bulletSpeed, transform.LocalAngle() + 180);
      // This is a pause in seconds, not a rate: 0.1 gives a little under ten shots a second, as
      // another frame is awaited below.
      co_await Seconds(bulletRate);
    }
    co_await engine::NextFrame();
  }
}

// --- Rockets

void RocketBoss15::SetUpRocket(const ZigZag& how) {
  // Each rocket steers by its own copy, so the launcher's course stays as it was set up.
  course = how;
  t = 0;
  course.Begin();
}

void RocketBoss15::OnFrame() {
  t += DeltaTime();
  if (t < course.rocketTimeAlive) return course.Advance(transform);
  // Raised before Despawn, while the rocket still stands where it burst.
  OnImpact.Raise();
  Despawn();
}

void RocketLaunchBoss15::Fields(engine::FieldList& f) {
  LampWeapon::Fields(f);
  course.Fields(f);
  f("rocketPos", rocketPos)("drawPos", drawPos)("warningObj", warningObj)("warningTime", warningTime);
  f("wave1Delay", wave1Delay)("wave2Delay", wave2Delay)("wave1RocketInterval", wave1RocketInterval);
  f("wave2RocketInterval", wave2RocketInterval)("GoPhase2", &RocketLaunchBoss15::GoPhase2);
}

void RocketLaunchBoss15::Attack() {
  waveDelay = wave1Delay;
  rocketInterval = wave1RocketInterval;
  if (!std::exchange(isShooting, true)) Run(Launch());
}

void RocketLaunchBoss15::GoPhase2() {
  // Launch reads both numbers at each wait, so a wave in progress speeds up or slows down from its
  // next tube.
  waveDelay = wave2Delay;
  rocketInterval = wave2RocketInterval;
}

void RocketLaunchBoss15::Stop() {
  LampWeapon::Stop();
  Warn(false);
}

void RocketLaunchBoss15::Warn(bool show) {
  if (warningObj) warningObj->SetActive(show);
}

Routine RocketLaunchBoss15::Launch() {
  while (true) {
    for (const auto& tube : rocketPos) {
      tube->SetActive(false);
      _ShotBullet(tube->transform.Position());
      co_await Seconds(rocketInterval);
    }
    // The delay runs first, and then the lamp is looked at once a second, so a sighting may be
    // answered up to a second late.
    co_await Seconds(waveDelay);
    while (!detectZone->detected) co_await Seconds(1);
    Warn(true);
    co_await Seconds(warningTime);
    co_await IEReload();
    Warn(false);
  }
}

Routine RocketLaunchBoss15::IEReload() {
  for (const auto& tube : rocketPos) {
    tube->SetActive(true);
    // Refilling takes half as long as firing: six tubes at an interval of 0.4 empty in 2.4 seconds
    // and refill in 1.2.
    co_await Seconds(rocketInterval / 2);
  }
}

void RocketLaunchBoss15::_ShotBullet(engine::Vec2 tube) {
  const engine::Vec2 middle = engine::Vec2(transform.Position()) + drawPos;
  // The rocket leaves outward, from the middle through its tube. AngleOf counts from +x while the
  // rocket's zero is up, hence the 90: a tube straight above gives 90 - 90 = 0.
  auto& rocket = Spawn<RocketBoss15>(tube, engine::AngleOf(tube - middle) - 90);
  rocket.SetUpRocket(course);
  OnShot.Raise(rocket);
}

}  // namespace ZD
