/*
 * Fires single bullets from the weapon's own position at random points in a circle around
 * fireZoneTransform. Attack and Stop only switch the state through SetStarted, and OnFrame counts
 * the time and fires while it is on.
 */
#include "game/enemy/weapons/patterns/circle_continuos_attack.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/enemy/bullets/bullet.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<CircleContinuosAttack> registered;

void CircleContinuosAttack::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f.Required("fireZoneTransform", fireZoneTransform)("circleRadius", circleRadius)("bulletPerSec", bulletPerSec);
  f("angleDynamic", angleDynamic)("anim", anim)("attackBoolTrigger", attackBoolTrigger);
}

void CircleContinuosAttack::SetStarted(bool on) {
  if (anim) anim->Set(attackBoolTrigger, on ? 1 : 0);
  // The events are raised only when the state changes, so a second Attack or Stop in a row raises
  // nothing.
  if (std::exchange(started, on) != on) (on ? OnStartAttack : OnEndAttack).Raise(*this);
}

void CircleContinuosAttack::OnDisabled() {
  Stop();
  GunWeapon::OnDisabled();
}

void CircleContinuosAttack::OnFrame() {
  if (!started || IsHeld()) return;
  sinceBullet += engine::DeltaTime();
  // At 10 bullets a second one is due once more than 0.1 seconds have passed. What goes beyond
  // that is dropped by the reset, and a rate of 0 never fires.
  if (sinceBullet * bulletPerSec <= 1) return;
  sinceBullet = 0;
  Fire();
}

// Each bullet ends on the spot, and is faster than who fires it.
void CircleContinuosAttack::Fire() {
  const engine::Vec2 here = transform.Position(), middle = fireZoneTransform->transform.Position();
  const engine::Vec2 way = middle + engine::RandomInCircle(circleRadius) - here;
  const float speed = bulletSpeed + (Owner ? Owner->unitAttribute.MoveSpeed.Value() : 0);
  GunWeapon::Fire(here, speed, engine::AngleOf(way) + angleDynamic).Setup(*this, way.Length(), here);
}

}  // namespace ZD
