/*
 * Throws from one hand, waits, then throws from the other, each bullet taking two legs: to a bend,
 * and on to the end of the throw.
 */
#include "game/enemy/weapons/throws/dual_weapon.h"

#include <algorithm>

#include "game/enemy/bullets/glide.h"

namespace ZD {

static const engine::Registered<DualWeapon> registered;

void DualWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Require("bulletTemplate").Required("leftHand", leftHand).Required("rightHand", rightHand)("delay", delay);
  f("speedCurve", speedCurve)("moveCurve", moveCurve);
  f("hPointMultiple", hPointMultiple)("hLengthMultiple", hLengthMultiple);
}

void DualWeapon::OnDisabled() {
  // Calls off a right-hand throw that still waits for its delay.
  Stop();
  Weapon::OnDisabled();
}

engine::Routine DualWeapon::ThrowBoth() {
  LeftAttack();
  co_await engine::Seconds(delay);
  RightAttack();
}

void DualWeapon::Throw(const engine::Object& hand, float side) {
  // Asked anew for each hand: the second throw aims at where the target is by then, or is dropped
  // when there is none.
  if (!OwnerTarget()) return;
  const engine::Vec2 from = hand.transform.Position(),
                     toTarget = engine::Vec2(OwnerTarget()->transform.Position()) - from;
  const float length = std::min(MaxDistance, toTarget.Length());
  const engine::Vec2 way = toTarget.Normalized() * length;
  // Example: length 6 with shares of 0.5 and 0.25 bends 3 along and 1.5 aside, while the time
  // still comes from the 6.
  const engine::Vec2 bend =
      moveCurve ? way * hPointMultiple + transform.Right() * (side * length * hLengthMultiple) : way / 2;
  Bullet& bullet = SpawnBullet(from);
  engine::MoveAlong(bullet.transform, {from + bend, from + way}, engine::EPath::Straight,
                    FlightTime(length, bulletSpeed))
      .Ease(speedCurve)
      .OnComplete({&bullet, [&bullet] { bullet.EndWay(); }});
  OnShot.Raise(bullet);
}

}  // namespace ZD
