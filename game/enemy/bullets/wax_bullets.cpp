/*
 * A glob flies a curved path to its landing place, leaves a puddle there and despawns. The puddle
 * and the splash each run a routine that turns their collider on at the start, since their last
 * use may have left it off. Damage and weapon pass from the glob to the puddle through
 * LeavePuddle.
 */
#include "game/enemy/bullets/wax_bullets.h"

#include "engine/render/sprite.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Routine;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<AxitBullet> registeredGlob;
static const engine::Registered<BaiAxitBullet> registeredPuddle;
static const engine::Registered<ZombieFatExploseBullet> registeredSplash;

Vec2 LobBulge(Vec2 way, float height) {
  const Vec2 normal = Vec2{-way.y, way.x}.Normalized();
  // For a height of 2, a way of (6, 0) gives (0, 2), a way of (0, 6) gives nothing, and (3, 4)
  // gives (-0.96, 0.72).
  return normal * (height * std::abs(normal.y));
}

void LeavePuddle(const EnemyBullet& original, Vec2 place, float scale, float damage, Weapon* weapon) {
  EnemyBullet& puddle = Utils::Spawn(original, place);
  puddle.transform.SetScale(scale);
  puddle.damage = damage;
  puddle.weapon = weapon;
}

// --- The glob

void AxitBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("BaiAxit", BaiAxit)("scaleAxit", scaleAxit)("landingMark", landingMark);
}

void AxitBullet::ShotRocket(const Vec3& place) {
  const Vec3 thrower = (Shooter() ? Shooter()->transform : transform).Position();
  const Vec2 way = place - thrower;
  // The sign flips for places left of x = 0, where the left of the way points down. From (0, 0)
  // with height 2, a throw to (6, 0) passes (4, 2), and one to (-6, 0) passes (-4, 2).
  Run(Lob(thrower + way * (2.0f / 3) + LobBulge(way, place.x < 0 ? -bouceHeights : bouceHeights), place));
}

Routine AxitBullet::Lob(Vec3 jumpPos, Vec3 bouncePos) {
  // The two straight legs stand in for the length of the curve.
  const float length = (jumpPos - transform.Position()).Length() + (bouncePos - jumpPos).Length();
  const float seconds = FlightTime(length, bulletSpeed);
  const Mark mark(landingMark, bouncePos, scaleAxit / 2, seconds);
  co_await engine::MoveAlong(transform, {jumpPos, bouncePos}, engine::EPath::CatmullRom, seconds)
      .Ease(bulletMoveCurve)
      .Facing();
  // Must come before Despawn, as the puddle takes its place from the glob.
  SpawnAxit();
  Despawn();
}

void AxitBullet::SpawnAxit() { LeavePuddle(*BaiAxit, transform.Position(), scaleAxit, damage, weapon.Get()); }

// --- The puddle

void BaiAxitBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("fireHitInterval", fireHitInterval)("timeAlive", timeAlive)("timeFade", timeFade).Required("Icon", Icon);
}

Routine BaiAxitBullet::Live() {
  collider->SetEnabled(true);
  Icon->color.a = 1;
  co_await engine::Seconds(timeAlive);
  // The puddle stops hurting before it fades: by default it is harmful for 3 seconds and fades for
  // 3 more.
  collider->SetEnabled(false);
  co_await engine::FadeTo(*Icon, 0, timeFade);
  Despawn();
}

void BaiAxitBullet::OnStay(engine::Collider& other) { clock.Touch(other, fireHitInterval, damage, Shooter()); }

// --- The splash

Routine ZombieFatExploseBullet::Live() {
  collider->SetEnabled(true);
  co_await engine::Seconds(1.5f);
  Despawn();
}

void ZombieFatExploseBullet::OnEnter(engine::Collider& other) {
  if (!IsLivingVehicle(other)) return;
  // Only a living vehicle gets this far, so other touches don't use up the one hit.
  collider->SetEnabled(false);
  HurtVehicle(&other, damage, Shooter());
}

}  // namespace ZD
