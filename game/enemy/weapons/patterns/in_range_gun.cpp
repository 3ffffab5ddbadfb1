/*
 * Lets two guns fire bursts on their own, each with its own timer, arc and trigger. Attack only
 * sets the flag, and OnLateFrame then tests both sides. Being disabled clears the flag and the
 * timers, so it needs a new Attack afterwards.
 */
#include "game/enemy/weapons/patterns/in_range_gun.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<InRangeGun> registered;

void InRangeGun::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f.Required("leftGunBase", left.gunBase)("leftMinAngle", left.minAngle)("leftMaxAngle", left.maxAngle);
  f.Required("rightGunBase", right.gunBase)("rightMinAngle", right.minAngle)("rightMaxAngle", right.maxAngle);
  f("leftGunTrigger", left.gunTrigger)("rightGunTrigger", right.gunTrigger)("attackRate", attackRate);
  f("minBulletDistance", minBulletDistance)("maxBulletDistance", maxBulletDistance)("minBulletNumb", minBulletNumb);
  f("maxBulletNumb", maxBulletNumb)("minBulletSpeed", minBulletSpeed)("maxBulletSpeed", maxBulletSpeed);
  f("angleDynamic", angleDynamic)("anim", anim)("driftAnimState", driftAnimState);
}

void InRangeGun::OnDisabled() {
  GunWeapon::OnDisabled();
  started = false;
  left.sinceBurst = right.sinceBurst = 0;
}

void InRangeGun::OnLateFrame() {
  if (!started || IsHeld()) return;
  const bool drifts = anim && anim->State() == driftAnimState;
  for (Side* side : {&left, &right}) {
    side->sinceBurst += engine::DeltaTime();
    // The timer runs on during a drift or without a target, so a gun that has waited long enough
    // fires as soon as both allow it. Time while held does not count.
    if (side->sinceBurst > attackRate && !drifts && HasTargetBefore(*side)) Burst(*side);
  }
}

bool InRangeGun::HasTargetBefore(const Side& side) const {
  if (!OwnerTarget()) return false;
  const engine::Vec2 way = OwnerTarget()->transform.Position() - transform.Position();
  // Measured from the start of the arc and wrapped, so one comparison is enough even across 0.
  // With an arc from -30 to 30, a target at -10 gives 20 and is inside, and one at -40 gives 350
  // and is outside.
  const float into = engine::Angle360(engine::AngleOf(way) - Owner->transform.Angle() - side.minAngle);
  return way.Length() < maxBulletDistance && into <= side.maxAngle - side.minAngle;
}

void InRangeGun::Burst(Side& side) {
  const engine::Vec3 muzzle = side.gunBase->transform.Position();
  PlayFxAt(muzzle);
  if (anim) anim->Trigger(side.gunTrigger);
  side.sinceBurst = 0;
  // The upper bound is left out of the draw, so 1 is added to make maxBulletNumb possible.
  for (int more = engine::RandomInt(minBulletNumb, maxBulletNumb + 1); more > 0; --more) {
    // Set before Fire, so that each bullet of the burst goes out with its own distance.
    MaxDistance = engine::RandomFloat(minBulletDistance, maxBulletDistance);
    const float speed = engine::RandomFloat(minBulletSpeed, maxBulletSpeed);
    Fire(muzzle, speed, angleDynamic + Owner->transform.Angle() + engine::RandomFloat(side.minAngle, side.maxAngle));
  }
}

}  // namespace ZD
