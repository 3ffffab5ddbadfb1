/*
 * Tosses a bullet in an arc onto the place where the target is at the throw, and marks that place
 * with the same time as the flight.
 */
#include "game/enemy/weapons/throws/sky_curve_attack.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "game/core/utils/toss.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

static const engine::Registered<SkyCurveAttack> registered;

void SkyCurveAttack::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  f("flyCurve", flyCurve)("flyHeight", flyHeight)("minTimeFly", minTimeFly)("maxTimeFly", maxTimeFly);
  f("anim", anim)("attackTrigger", attackTrigger);
}

void SkyCurveAttack::Attack() {
  if (anim) anim->Trigger(attackTrigger);
  const engine::Vec2 place = TargetPosition();
  const float far = (place - transform.Position()).Length();
  // Example: 6 away with flyHeight 0.5 and speed 3 gives 1 second, before the limits. A speed of
  // zero can't be divided by, and takes the longest time.
  const float seconds =
      bulletSpeed > 0 ? std::clamp(far * flyHeight / bulletSpeed, minTimeFly, maxTimeFly) : maxTimeFly;
  Bullet& bullet = SpawnBullet(transform.Position(), transform.Angle());
  MarkLanding(bullet, place, seconds);
  engine::JumpTo(bullet.transform, place, Toss(transform.Position(), place, flyHeight, 0).height, seconds)
      .Ease(flyCurve)
      .OnComplete({&bullet, [&bullet] { bullet.EndWay(); }});
}

}  // namespace ZD
