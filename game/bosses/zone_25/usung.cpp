/*
 * Fires a turret's shells in two parts: two streams to landing points, then a fan from each of
 * those points. Where the turret stands on its square, by corner or by side, settles both the
 * landings and the fans. They are picked once when the attack starts, so both parts share them
 * even if the turret's place is changed meanwhile. OnEnabled clears that place, so it has to be
 * set after the turret is enabled.
 */
#include "game/bosses/zone_25/usung.h"

#include <array>

#include "engine/anim/animator.h"
#include "game/enemy/bullets/glide.h"

namespace ZD {

using engine::Routine;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<USung_MB25> registeredTurret;
static const engine::Registered<UsungSkill> registeredGun;

static constexpr int FAN_SHELLS = 4;
static constexpr float FAN_STEP = 22.5f;

void USung_MB25::Fields(engine::FieldList& f) {
  StaticEnemy::Fields(f);
  f.Required("Anim", Anim);
}

void USung_MB25::OnEnabled() {
  corner.reset();
  thisRight = false;
  StaticEnemy::OnEnabled();
}

void UsungSkill::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("uSung_MB25", uSung_MB25)("numberShoot", numberShoot)("interval", interval)("discaneShot", discaneShot);
  f("animationCurve", animationCurve)("delayDespawn", delayDespawn);
  f.Required("PointLeft", PointLeft).Required("PointRight", PointRight);
  f.Required("PointUp", PointUp).Required("PointDown", PointDown);
  f("startAngle", startAngle)("delayPart2", delayPart2)("_BulletSpeedPart2", BulletSpeedPart2);
}

void UsungSkill::OnDisabled() {
  Weapon::OnDisabled();
  StopRoutines();
}

std::array<UsungSkill::Stream, 2> UsungSkill::Streams() const {
  using enum ESide;
  const Vec3 here = transform.Position();
  const Vec2 up = transform.Up() * discaneShot, right = transform.Right() * discaneShot;
  // No corner becomes -1, which matches no case and falls through to the two sides below.
  switch (uSung_MB25->corner.value_or(-1)) {
    case 0:
      return {{{here + up, Up}, {here + right, Right}}};
    case 1:
      return {{{here - up, Down}, {here + right, Right}}};
    case 2:
      return {{{here + up, Up}, {here - right, Left}}};
    case 3:
      // Only here are the fans crossed: the lower landing takes Left, the left one Down.
      return {{{here - up, Left}, {here - right, Down}}};
  }
  if (uSung_MB25->thisRight) return {{{here - right / 2, Left}, {here + right / 2, Right}}};
  return {{{here + up / 2, Up}, {here - up / 2, Down}}};
}

Vec3 UsungSkill::FanPoint(ESide fan, float turned) const {
  const auto around = [this](const engine::Ref<engine::Object>& center, float degrees) {
    return center->transform.Position() + engine::Direction(degrees) * discaneShot;
  };
  // For a turned of 22.5 the four fans give 112.5, -67.5, 22.5 and -22.5 degrees, each around its
  // own centre.
  if (fan == ESide::Left) return around(PointLeft, turned + 90);
  if (fan == ESide::Right) return around(PointRight, turned - 90);
  return fan == ESide::Up ? around(PointUp, turned) : around(PointDown, -turned);
}

Routine UsungSkill::IEAttack() {
  const auto streams = Streams();
  for (const Stream& stream : streams) Run(IEShoot(stream.landing));
  // Counted from the start of the streams, not from their end. By default the fourth shell leaves
  // at 1.5 seconds, so at 2 both streams are fired.
  co_await engine::Seconds(delayPart2);
  for (const Stream& stream : streams)
    for (int i = 0; i < FAN_SHELLS; ++i)
      IEShootPart2(FanPoint(stream.fan, startAngle + FAN_STEP * static_cast<float>(i)), stream.landing);
}

// A shell keeps its own time, so that none lies for ever when the turret falls.
static Routine IEDespawn(engine::Ref<Bullet> shell, engine::LifeRef<Weapon> gun, engine::Tween flight, float seconds) {
  co_await flight;
  // A shell rests only if its gun still runs when it lands; otherwise it goes at once.
  if (gun && gun->IsRunning()) co_await engine::Seconds(seconds);
  shell->Despawn();
}

Routine UsungSkill::IEShoot(Vec3 landing) {
  for (int i = 0; i < numberShoot; ++i) {
    Bullet& shell = SpawnBullet(transform.Position());
    const float seconds = FlightTime((landing - transform.Position()).Length(), bulletSpeed);
    shell.Run(
        IEDespawn(shell, this, engine::MoveTo(shell.transform, landing, seconds).Ease(animationCurve), delayDespawn));
    co_await engine::Seconds(interval);
  }
}

void UsungSkill::IEShootPart2(const Vec3& target, const Vec3& start) {
  Glide(SpawnBullet(start), target - start, BulletSpeedPart2, animationCurve);
}

}  // namespace ZD
