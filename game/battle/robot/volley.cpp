/*
 * Watches enemy missiles from look to look and sorts how they fly and how they leave together into
 * a small set of numbered behaviours. A BulletTrack is made when a missile is first seen, and
 * Follow then adds to its counters at each look until the missile is gone. Flight judges those
 * counters, while Volley::Shape compares the headings and times of bullets that belong together.
 * The looks must be STEP apart, since counts of them are turned into seconds.
 */
#include "game/battle/robot/volley.h"

#include <algorithm>

#include "engine/core/by_enum.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/render/line.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

using engine::Vec2;

// Undoes Number, which counts flights fastest, then sizes, then spreads. 91 is 10 * 9 + 1, and 10
// is 2 * 4 + 2, so it means Fan, size 2, Bent: "fan4-bent".
Behaviour Behaviour::Of(int number) {
  return {static_cast<ESpread>(number / FLIGHTS / SIZES), number / FLIGHTS % SIZES,
          static_cast<EFlight>(number % FLIGHTS)};
}

std::string Behaviour::Name() const {
  static constexpr engine::ByEnum<ESpread, const char*> SPREADS({"single", "row", "fan", "ring", "burst"});
  static constexpr engine::ByEnum<EFlight, const char*> NAMES(
      {"straight", "bent", "homing", "bouncing", "resting", "growing", "lobbed", "beam", "touch"});
  const std::string count = spread == ESpread::Single ? "" : std::to_string(1 << size);
  return SPREADS[spread] + count + "-" + NAMES[flight];
}

// A Bullet names its own collider; other missiles are judged by the one on their object. It may be
// null, which the callers check.
static const engine::Collider* BodyOf(const engine::Object& missile) {
  const auto* bullet = missile.Get<Bullet>();
  return bullet ? bullet->collider.Get() : missile.Get<engine::Collider>();
}

static bool CanTouch(const engine::Object& missile) {
  static const engine::LayerMask hurting{"ENEMY_BULLET", "ENEMY_BULLET_SKY", "ENEMY_PLAYER_BULLET", "AREA", "HITABLE"};
  const engine::Collider* body = BodyOf(missile);
  return body && body->IsEnabled() && hurting.Has(missile.Layer());
}

bool IsMissile(const engine::Object& object) { return object.Get<Missile>(); }

// They come from pools, which put them at the top of the scene.
std::vector<engine::Object*> MissilesOf(const engine::World& world) {
  static const engine::LayerMask atEnemies{"PLAYER_BULLET"};
  std::vector<engine::Object*> missiles;
  for (engine::Object* root : world.Roots())
    if (root->IsTaken() && !atEnemies.Has(root->Layer()))
      if (const auto* missile = root->Get<Missile>(); missile && missile->IsSeen()) missiles.push_back(root);
  return missiles;
}

// The mean of width and height, so a turned bullet measures about the same as an upright one; 0
// without a collider.
float BreadthOf(const engine::Object& missile) {
  const engine::Collider* body = BodyOf(missile);
  return body ? (body->Bounds().Size().x + body->Bounds().Size().y) / 2 : 0;
}

BulletTrack::BulletTrack(engine::Object& missile, Vec2 vehicle)
    : missile(missile),
      start(missile.transform.Position()),
      place(start),
      aim(vehicle),
      facing(engine::AngleOf(missile.transform.Up())) {
  distance = nearest = (vehicle - place).Length();
  isBeam = missile.GetInChildren<engine::LineRenderer>();
  Measure(missile);
  // Kept as the breadth at the start, so it must come after the first Measure. Flight later
  // compares `largest` with it.
  size = largest;
}

// What is drawn as a line is a beam, and what is long and slim.
void BulletTrack::Measure(const engine::Object& seen) {
  constexpr float LONG = 1.5f, SLIM = 0.25f;
  const engine::Collider* body = BodyOf(seen);
  if (!body) return;
  const Vec2 bounds = body->Bounds().Size(), scale = seen.transform.Scale();
  largest = std::max(largest, (bounds.x + bounds.y) / 2);
  if (const auto* box = dynamic_cast<const engine::BoxCollider*>(body)) {
    const float width = std::abs(box->Size().x * scale.x), height = std::abs(box->Size().y * scale.y);
    // A box of 2 by 0.4 is a beam, as 2 > 1.5 and 0.4 < 0.5; one of 1.2 by 0.2 is too short. Once
    // set, the flag stays.
    isBeam |= std::max(width, height) > LONG && std::min(width, height) < SLIM * std::max(width, height);
  }
}

// When the missile is gone it returns before touching a counter, so the track keeps what was seen
// last.
bool BulletTrack::Follow(Vec2 vehicle, const engine::Box& screen) {
  const engine::Object* seen = missile.Get();
  if (!seen || !seen->IsActiveInScene()) return false;
  Measure(*seen);
  // Less than this in one look, or 0.3 units a second, counts as resting.
  constexpr float LEAST_WAY = 0.015f;
  const Vec2 step = seen->transform.Position() - place;
  if (step.Length() < LEAST_WAY) {
    ++rests;
  } else {
    ++moves;
    way += step.Length();
    if (!CanTouch(*seen)) ++untouchable;
    Turn(engine::AngleOf(step));
  }
  place = seen->transform.Position();
  nearest = std::min(nearest, (vehicle - place).Length());
  const auto* bullet = seen->Get<Bullet>();
  isChasing |= bullet && bullet->target;
  wasInView |= screen.Contains(place);
  return true;
}

// The first step has nothing to compare with and only gives the heading at the start. Later turns
// add up without their sign, so weaving 15 degrees left and 15 back makes 30.
void BulletTrack::Turn(float next) {
  if (std::exchange(hasMoved, true)) {
    const float turn = std::abs(engine::AngleBetween(heading, next));
    turned += turn;
    sharpest = std::max(sharpest, turn);
  } else {
    left = next;
  }
  heading = next;
}

// Who can't be touched on most of its way flies over everybody.
EFlight BulletTrack::Flight() const {
  using enum EFlight;
  constexpr float BEND = 20, KINK = 50;  // degrees: on the whole way, and in one step
  constexpr float GROWTH = 1.6f, LONG_REST = 0.5f;
  // The order decides when several fit: a growing bullet that also rests is Growing, and one sharp
  // kink makes it Bouncing before the sum of its turns is looked at.
  if (isBeam) return Beam;
  if (2 * untouchable > moves) return Lobbed;
  if (largest > GROWTH * size) return Growing;
  // With STEP at 0.05 this takes at least ten rests, and more rests than moves.
  if (rests > moves && static_cast<float>(rests) * STEP >= LONG_REST) return Resting;
  if (sharpest > KINK) return Bouncing;
  if (turned < BEND) return Straight;
  return isChasing ? Homing : Bent;
}

static constexpr float NEAR = 1.5f;

// Fired from 8 away it must come within 4; fired from 2 away, within 1.5, as NEAR is the least
// that counts.
bool BulletTrack::CameNear() const { return wasInView && nearest < std::max(NEAR, distance / 2); }

// What is thrown shows by a mark where it will fall, and nobody waits for it there.
bool BulletTrack::WasFelt() const {
  constexpr float MARK = 1;
  return wasInView && (nearest < NEAR || (Flight() == EFlight::Lobbed && (place - aim).Length() < MARK));
}

bool Volley::CameNear() const {
  return std::ranges::any_of(bullets, &BulletTrack::CameNear) || std::ranges::any_of(remains, &BulletTrack::CameNear);
}

bool Volley::WasFelt() const {
  return std::ranges::any_of(bullets, &BulletTrack::WasFelt) || std::ranges::any_of(remains, &BulletTrack::WasFelt);
}

// Needs at least one bullet, because the first heading is read without a check. The flight is left
// at its default.
Behaviour Volley::Shape() const {
  Behaviour shape;
  // Five bullets give size 2, since 5 >> 2 is 1 and 5 >> 3 is 0. Eight or more stop at 3.
  const int count = static_cast<int>(bullets.size());
  if (count == 1) return shape;
  while (shape.size < Behaviour::SIZES - 1 && count >> (shape.size + 1)) ++shape.size;
  // That is 0.125 seconds. Bullets further apart in time are a Burst whatever their headings.
  if (last - first > 2.5 * BulletTrack::STEP) {
    shape.spread = ESpread::Burst;
    return shape;
  }
  std::vector<float> headings;
  for (const BulletTrack& bullet : bullets) headings.push_back(engine::Angle360(bullet.Heading()));
  std::ranges::sort(headings);
  // The gap across north has to be tried too: headings 0, 10 and 350 have gaps of 10, 10 and 340,
  // so they span 20 degrees and make a Fan. Eight bullets spread evenly leave 45 and span 315, a
  // Ring.
  float widestGap = headings.front() + 360 - headings.back();
  for (size_t i = 1; i < headings.size(); ++i) widestGap = std::max(widestGap, headings[i] - headings[i - 1]);
  constexpr float PARALLEL = 6, AROUND = 240;  // degrees that the headings span
  const float span = 360 - widestGap;
  shape.spread = span < PARALLEL ? ESpread::Row : span < AROUND ? ESpread::Fan : ESpread::Ring;
  return shape;
}

}  // namespace ZD
