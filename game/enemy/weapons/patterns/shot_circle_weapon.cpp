/*
 * Spawns a ring of bullets on rotateBase, moves them along their spokes in its local space, and
 * turns the base to whirl them all together. Attack fills the ring and runs Perform, which waits
 * for Whirl and then clears up through AttackDone. The two kinds differ in Whirl: the first lets
 * Turn run alongside the widening, the second turns between its two widenings.
 */
#include "game/enemy/weapons/patterns/shot_circle_weapon.h"

#include <utility>

#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

static const engine::Registered<ShotCircleWeapon> registered;
static const engine::Registered<ShotCircleWeapon2> registeredResting;

constexpr float REST = 1.5f;  // seconds at full width before the second kind turns

void ShotCircleWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f.Required("rotateBase", rotateBase)("bulletNumb", bulletNumb)("moveOutMaxDistance", moveOutMaxDistance);
  f("timeMoveOut", timeMoveOut)("timeMoveAround", timeMoveAround)("timeMoveIn", timeMoveIn);
  f("maxRotateAngle", maxRotateAngle)("rotateCurve", rotateCurve);
}

// They stand whole degrees apart, so that some rings leave a gap.
void ShotCircleWeapon::Attack() {
  // Without this the old routine would go on and push the new ring as well.
  AttackDone();
  for (int i = 0; i < bulletNumb; ++i) {
    Bullet& bullet = SpawnBullet(transform.Position(), 0, rotateBase.Get());
    // Whole-number division: 7 bullets stand 51 apart, the last at 306, which leaves a gap of 54.
    // With bulletNumb at 0 the loop is not entered, so nothing is divided by it.
    const int degrees = 360 / bulletNumb * i;
    ring.push_back({bullet.object, engine::Direction(static_cast<float>(degrees))});
  }
  Run(Perform());
}

void ShotCircleWeapon::AttackDone() {
  StopRoutines();
  if (rotateBase) engine::KillTweens(*rotateBase);
  for (const Spoke& spoke : std::exchange(ring, {})) Utils::Despawn(spoke.bullet.Get());
}

void ShotCircleWeapon::OnDisabled() {
  GunWeapon::OnDisabled();
  AttackDone();
}

engine::Routine ShotCircleWeapon::Perform() {
  co_await Whirl();
  // Keep this last: AttackDone stops the weapon's routines, and this is one of them.
  AttackDone();
}

engine::Routine ShotCircleWeapon::Whirl() {
  // Not waited for: by default the turn takes 7 seconds, as long as the three steps below
  // together.
  Turn(timeMoveOut + timeMoveAround + timeMoveIn);
  co_await Widen(moveOutMaxDistance, timeMoveOut);
  co_await engine::Seconds(timeMoveAround);
  co_await Widen(-moveOutMaxDistance, timeMoveIn);
}

void ShotCircleWeapon::Turn(float seconds) {
  engine::TurnBy(rotateBase->transform, maxRotateAngle, seconds).Ease(rotateCurve);
}

// Adds a share of the distance on each frame, so a negative distance pulls the ring in. With a
// curve the ring covers about the distance times the curve's mean, so the full way needs a mean of
// 1. With seconds at 0 it jumps the whole way on the next frame and the curve is ignored.
engine::Routine ShotCircleWeapon::Widen(float distance, float seconds, const engine::Curve* speedCurve) {
  float time = 0;
  do {
    co_await engine::NextFrame();
    time += engine::DeltaTime();
    const float share = seconds > 0 ? engine::DeltaTime() / seconds * (speedCurve ? speedCurve->At(time) : 1) : 1;
    for (const auto& [bullet, direction] : ring)
      if (bullet) bullet->transform.SetLocalPosition(bullet->transform.LocalPosition() + direction * distance * share);
  } while (time < seconds);
}

void ShotCircleWeapon2::Fields(engine::FieldList& f) {
  ShotCircleWeapon::Fields(f);
  f.Required("speedOutCurve", speedOutCurve).Required("speedInCurve", speedInCurve);
}

engine::Routine ShotCircleWeapon2::Whirl() {
  co_await Widen(moveOutMaxDistance, timeMoveOut, &speedOutCurve);
  co_await engine::Seconds(REST);
  Turn(timeMoveAround);
  co_await engine::Seconds(timeMoveAround);
  co_await Widen(-moveOutMaxDistance, timeMoveIn, &speedInCurve);
}

}  // namespace ZD
