/*
 * Runs one endless routine that fires at random places in a circle, until Stop or switching off
 * ends it. The handle streaming tells whether an attack is on: Attack does nothing while it is,
 * and Stop nothing while it isn't, so the start and end events come in pairs.
 */
#include "game/enemy/weapons/circle_continuos_attack.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/enemy/weapons/bullet_service.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<CircleContinuosAttack> registered;

void CircleContinuosAttack::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("fireZoneTransform", fireZoneTransform)("circleRadius", circleRadius)("bulletPerSec", bulletPerSec);
  f("anim", anim)("attackBoolTrigger", attackBoolTrigger);
}

void CircleContinuosAttack::Attack() {
  if (!streaming.IsDone()) return;
  ShowAttack(true);
  OnStartAttack.Raise(*this);
  streaming = Run(Stream());
}

void CircleContinuosAttack::Stop() {
  if (streaming.IsDone()) return;
  streaming.Stop();
  ShowAttack(false);
  OnEndAttack.Raise(*this);
}

// Stop also resets the animation and tells the end, which ending the routine alone wouldn't do.
void CircleContinuosAttack::OnDisabled() {
  Stop();
  GunWeapon::OnDisabled();
}

void CircleContinuosAttack::ShowAttack(bool on) {
  if (anim) anim->Set(attackBoolTrigger, on ? 1 : 0);
}

// Each bullet ends on the spot.
engine::Routine CircleContinuosAttack::Stream() {
  for (;;) {
    // The wait comes first: at 10 a second, the first bullet leaves after 0.1 s.
    co_await engine::Seconds(1 / bulletPerSec);
    const engine::Vec2 here = transform.Position();
    const engine::Vec2 place =
        engine::Vec2(fireZoneTransform->transform.Position()) + engine::RandomInCircle(circleRadius);
    Bullet& bullet = Fire(here, bulletSpeed, engine::AngleTo(here, place));
    bullet.LimitDistance(here, (place - here).Length());
  }
}

}  // namespace ZD
