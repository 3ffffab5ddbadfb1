/*
 * Flies a knife out and back along two curves while the root object stays at the throw. After
 * OnEnabled, ResetTransform has to come before SetTarget, because the curve is built from the
 * start it stores. OnFrame then either follows the curve or, after a wall, drifts along the
 * direction that the raycast holds. The hit box is a bullet of its own that reports walls to the
 * knife and treats other contacts as a common bullet does.
 */
#include "game/enemy/bullets/knife_bullet.h"

#include <algorithm>
#include <utility>

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/geometry.h"
#include "game/core/utils/walls.h"
#include "game/enemy/bullets/raycast_reflection.h"
#include "game/enemy/looks/small_effects.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<KnifeBullet> registered;
static const engine::Registered<KnifeBulletHit> registeredHit;

constexpr float LEAST_PACE = 0.25f, BOUNCE_SPEED = 5;

static void ShowFor(const engine::Ref<engine::Object>& original, Vec2 place, float seconds) {
  if (!original) return;
  engine::Object& effect = Utils::Spawn(*original, place);
  // The timer is tied to the effect and not to the knife, which may be gone before it runs out.
  engine::After(seconds, {&effect, [&effect] { Utils::Despawn(effect); }});
}

void KnifeBullet::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f.Required("hit", hit).Required("center", center).Required("knifeTransform", knifeTransform);
  f.Required("raycast", raycast)("Width", Width)("OffSetCheckPlayer", OffSetCheckPlayer)("SpeedTemp", SpeedTemp);
  f("animationCurve", animationCurve)("SpeedTurnOut", SpeedTurnOut)("TimeExistPopOut", TimeExistPopOut);
  f("FxHidden", FxHidden)("timeFxHit", timeFxHit)("CollisionPopsOut", &KnifeBullet::CollisionPopsOut);
}

// --- The throw

void KnifeBullet::OnEnabled() {
  flight = {.Speed = SpeedTemp};
  // With all three points in one place, there is no way to fly until SetTarget gives one.
  flight.a = flight.b = flight.c = transform.Position();
  hit->ResetPos(*center);
}

void KnifeBullet::ResetTransform(Weapon& thrower) {
  hit->weapon = thrower;
  hit->damage = damage;
  flight.a = transform.Position();
  flight.t = 0;
}

void KnifeBullet::SetTarget(Vec2 place, bool check) {
  // Thrown from (0, 0) at (4, 0) with an offset of 1, the leg ends at (5, 0), and its control
  // point lies Width aside of (2.5, 0).
  flight.c = place + (place - flight.a).Normalized() * OffSetCheckPlayer;
  flight.checkDirection = check;
  Bend(check);
}

// The plus side of a line is the same whichever way it is flown.
void KnifeBullet::Bend(bool toPlusSide) {
  const Vec2 aside = Helper::GetPerpendicular2D(flight.c - flight.a).Normalized() * Width;
  flight.b = (flight.a + flight.c) / 2 + (toPlusSide ? aside : -aside);
}

// --- The flight

void KnifeBullet::OnFrame() {
  KeepPace();
  flight.isOnWay ? FlyOnWay() : Bounce();
}

void KnifeBullet::KeepPace() {
  if (flight.TimeTemp >= animationCurve.EndTime()) return;
  flight.TimeTemp += engine::DeltaTime();
  // The floor keeps the knife from stalling where the curve nears zero: a SpeedTemp of 2 never
  // falls below 0.5. Past the curve's end the last speed stays.
  flight.Speed = SpeedTemp * std::max(animationCurve.At(flight.TimeTemp), LEAST_PACE);
}

void KnifeBullet::FlyOnWay() {
  hit->damage = damage;
  flight.t += engine::DeltaTime() * flight.Speed;
  if (flight.t >= 1) {
    // The first arrival sets checkPlay and turns the knife round; the second finds it set and ends
    // the flight.
    if (std::exchange(flight.checkPlay, true)) return Despawn();
    flight.t = 0;
    std::swap(flight.a, flight.c);
    // Bend reads the ends of the leg, so it has to follow the swap.
    Bend(!flight.checkDirection);
  }
  knifeTransform->transform.SetPosition(LibQuorr::QuandraticCuver(flight.a, flight.b, flight.c, flight.t));
  LookAhead();
}

void KnifeBullet::LookAhead() {
  const Vec2 here = knifeTransform->transform.Position();
  // The target runs ahead at twice the leg's progress: at t = 0.3 it is placed for 0.6.
  raycast->target->transform.SetPosition(LibQuorr::QuandraticCuver(here, flight.b, flight.c, 2 * flight.t));
}

void KnifeBullet::CollisionPopsOut() {
  // Only a new OnEnabled sets this back, so a knife that was knocked off doesn't return to its
  // curve.
  flight.isOnWay = false;
  raycast->checkPlayed = true;
}

void KnifeBullet::Bounce() {
  LookAhead();
  knifeTransform->transform.Move(raycast->inDirection * (engine::DeltaTime() * BOUNCE_SPEED * SpeedTurnOut));
  flight.timeExistTemp += engine::DeltaTime();
  if (flight.timeExistTemp >= TimeExistPopOut) Despawn();
}

void KnifeBullet::Hit(GameUnit& unit) {
  if (unit.TakeDamageByEnemyBullet) Bullet::Hit(unit);
}

void KnifeBullet::Despawn() {
  // An inactive knife stops here, so a second call shows no second effect.
  if (!object.IsActive()) return;
  ShowFor(FxHidden, hit->transform.Position(), timeFxHit);
  Utils::Despawn(object);
}

// --- Its hit box

void KnifeBulletHit::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f.Required("Parent", Parent)("Fxhit", Fxhit)("timeFxHit", timeFxHit);
}

void KnifeBulletHit::OnEnter(engine::Collider& other) {
  // Walls return before the common handling, so they turn the knife aside instead of counting as a
  // bullet's contact.
  if (Walls().Has(other.object.Layer())) return Parent->CollisionPopsOut();
  if (other.object.HasTag(Constant::TAG_PLAYER)) ShowFor(Fxhit, other.transform.Position(), timeFxHit);
  Bullet::OnEnter(other);
}

// Goes past KnifeBullet::Despawn, so a knife that ends by its hit box shows no FxHidden.
void KnifeBulletHit::Despawn() { Utils::Despawn(Parent->object); }

}  // namespace ZD
