/*
 * One endless routine, Salvos, waits and starts strips, and each strip runs as a routine of its
 * own beside it. A strip shows its warning, then calls ShotBullet at a steady rate for points that
 * wander from one end to the other. Each rocket is only moved to its point; the harm is done by
 * the weapon, through CallFxExplose and DeadDamageAoe. The loop and the blasts depend on the owner
 * being alive, while currentPhase and attackInterval are read anew for each salvo.
 */
#include "game/enemy/weapons/launchers/line_rain_rocket_weapon.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "engine/time/timer.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/line_warning.h"
#include "game/enemy/zones/mark.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<LineRainRocketWeapon> registered;
static const engine::Registered<Rocket18> registeredRocket;

using engine::Routine;
using engine::Seconds;
using engine::Vec2;

static constexpr int FIRST_ANGLE = 180, END_ANGLE = 360;  // strips run downward
static constexpr int WIDEST_STEP = 120;

void Rocket18::Fields(engine::FieldList& f) { f("timeDelay", timeDelay).Required("icon", icon); }

void Rocket18::Drop() {
  icon->SetActive(false);
  // The object outlives its icon by timeDelay. OnEnabled switches the icon on again, which a
  // reused rocket needs.
  engine::After(timeDelay, {this, [this] { Utils::Despawn(object); }});
}

void LineRainRocketWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  // ShotBullet uses the template without a test, so it must be set.
  f.Require("bulletTemplate");
  f.Required("lineWarningObj", lineWarningObj)("anim", anim)("callTrigger", callTrigger);
  f("phase1AttackInterval", phase1AttackInterval)("phase2AttackInterval", phase2AttackInterval);
  f("phase2minStepAngle", phase2minStepAngle)("currentPhase", currentPhase);
  f("lineLength", lineLength)("lineHeight", lineHeight)("lineScaleDelay", lineScaleDelay);
  f("warningDelay", warningDelay)("timeLaunch", timeLaunch)("endDelay", endDelay)("rocketPerSec", rocketPerSec);
  f("bulletFlyHigh", bulletFlyHigh)("rocketFlyTime", rocketFlyTime)("randomAngle", randomAngle);
  f("damageRadius", damageRadius)("exploseDelay", exploseDelay)("smokeDelay", smokeDelay)("fxFlyDown", fxFlyDown);
  f("GoPhase2", &LineRainRocketWeapon::GoPhase2);
}

bool LineRainRocketWeapon::OwnerLives() const { return Owner && Owner->IsAlive(); }

void LineRainRocketWeapon::Shot() {
  // Another call while the loop still runs changes nothing, so there are never two loops at once.
  if (!salvos.IsDone()) return;
  attackInterval = phase1AttackInterval;
  salvos = Run(Salvos());
}

void LineRainRocketWeapon::GoPhase2() {
  // A wait that has begun keeps its length, but the salvo after it already has two strips, because
  // the phase is read when the wait is over.
  currentPhase = 2;
  attackInterval = phase2AttackInterval;
}

Routine LineRainRocketWeapon::Salvos() {
  while (OwnerLives()) {
    co_await Seconds(attackInterval);
    if (anim) anim->Trigger(callTrigger);
    const int lineAngle = engine::RandomInt(FIRST_ANGLE, END_ANGLE);
    // The loop does not wait for the strip. By default a strip lasts about 2 + 5 + 2 = 9 seconds
    // and the second phase waits 8, so strips of two salvos can overlap.
    Run(Strip(static_cast<float>(lineAngle)));
    if (currentPhase == 2) Run(Strip(static_cast<float>(SecondAngle(lineAngle))));
  }
}

// Where the least step leaves no room, the farthest that there is.
int LineRainRocketWeapon::SecondAngle(int first) const {
  // room is the largest step that fits on either side, up to WIDEST_STEP. For 270 it is 90, so a
  // least step of 45 allows 180 to 225 and 315 to 359, while one of 100 is cut to 90 and leaves
  // just 180. Since a step of room itself always fits, the list is never empty.
  const int room = std::min(std::max(first - FIRST_ANGLE, END_ANGLE - 1 - first), WIDEST_STEP);
  const float least = std::min(phase2minStepAngle, static_cast<float>(room));
  std::vector<int> angles;
  for (int other = FIRST_ANGLE; other < END_ANGLE; ++other)
    if (const int step = std::abs(other - first); static_cast<float>(step) >= least && step <= WIDEST_STEP)
      angles.push_back(other);
  return Utils::Random(angles);
}

Routine LineRainRocketWeapon::Strip(float lineAngle) {
  if (!OwnerTarget()) co_return;
  const Vec2 way = engine::Direction(lineAngle);
  // Half the length back from the target puts it in the middle of the strip. The place is not read
  // again, so the target can leave the strip.
  const Vec2 start = Vec2(OwnerTarget()->transform.Position()) - way * (lineLength / 2);
  const Mark mark(lineWarningObj, start);
  auto& line = mark.Get()->Need<LineWarning>();
  line.distanceBetween = lineHeight;
  line.Setup();
  line.transform.SetAngle(lineAngle);
  line.Idle();
  engine::ScaleTo(line.transform, {lineLength, 1, 1}, lineScaleDelay).Ease(engine::EEase::Linear);
  line.Warning();
  co_await Seconds(warningDelay);

  // At least one rocket a second keeps the division valid.
  const float interval = 1.0f / static_cast<float>(std::max(rocketPerSec, 1));
  for (float t = 0; t < timeLaunch; t += interval) {
    // Over timeLaunch the points move along the whole strip: with the defaults, t = 2.5 gives 15
    // of 30, the middle. GetShotAngle squeezes strip angles of 180 to 360 into 225 to 315, so a
    // level strip too gets rockets from above.
    ShotBullet(GetShotAngle(lineAngle),
               start + way * (lineLength * t / timeLaunch) + engine::RandomInCircle(lineHeight / 2));
    co_await Seconds(interval);
  }
  co_await Seconds(endDelay);
}

void LineRainRocketWeapon::ShotBullet(float shotAngle, Vec2 endPos) {
  const float fall = shotAngle + engine::RandomFloat(-randomAngle / 2, randomAngle / 2);
  // It starts bulletFlyHigh back along its own line of fall, so that the straight move ends
  // exactly at endPos whatever the random tilt.
  auto& rocket = Utils::Spawn(*bulletTemplate, endPos - engine::Direction(fall) * bulletFlyHigh, fall).Need<Rocket18>();
  rocket.owner = Owner;
  rocket.timeDelay = smokeDelay;
  // The weapon may be gone before the rocket lands, hence the LifeRef. The rocket drops its icon
  // and despawns in either case; only the blast needs a living owner.
  const auto land = [weapon = engine::LifeRef<LineRainRocketWeapon>(this), &rocket, endPos] {
    if (weapon && weapon->OwnerLives()) weapon->Run(weapon->CallFxExplose(endPos));
    rocket.Drop();
  };
  engine::MoveTo(rocket.transform, endPos, rocketFlyTime).Ease(engine::EEase::Linear).OnComplete({&rocket, land});
}

Routine LineRainRocketWeapon::CallFxExplose(Vec2 pos) {
  if (fxFlyDown) Utils::Spawn(*fxFlyDown, pos);
  co_await Seconds(exploseDelay);
  DeadDamageAoe(pos);
}

void LineRainRocketWeapon::DeadDamageAoe(Vec2 pos) {
  // Asked again here, because the owner may have fallen during exploseDelay.
  if (OwnerLives()) HurtVehicleWithin(pos, damageRadius, damage, Owner.Get());
}

}  // namespace ZD
