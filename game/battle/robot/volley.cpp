#include "game/battle/robot/volley.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/render/line.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

using engine::Vec2;

Behaviour Behaviour::Of(int number) {
  return {static_cast<ESpread>(number / FLIGHTS / SIZES), number / FLIGHTS % SIZES,
          static_cast<EFlight>(number % FLIGHTS)};
}

std::string Behaviour::Name() const {
  static constexpr const char *SPREADS[] = {"single", "row", "fan", "ring", "burst"},
                              *FLIGHT_NAMES[] = {"straight", "bent",    "homing", "bouncing", "lobbed",
                                                 "resting",  "growing", "beam",   "touch"};
  std::string name = SPREADS[static_cast<int>(spread)];
  if (spread != ESpread::Single) name += std::to_string(1 << size);
  return name + "-" + FLIGHT_NAMES[static_cast<int>(flight)];
}

BulletTrack::BulletTrack(const Bullet& bullet, Vec2 vehicle)
    : bullet(const_cast<Bullet&>(bullet)),
      place(bullet.transform.Position()),
      facing(engine::AngleOf(bullet.transform.Up())) {
  distance = nearest = (vehicle - place).Length();
  Measure(bullet);
  size = largest;
}

// Slim and long, or drawn as a line, it is a beam. Who can't be touched on its way flies over everybody.
void BulletTrack::Measure(const Bullet& seen) {
  const engine::Collider* body = seen.collider.Get();
  const Vec2 scale = seen.transform.Scale();
  if (const auto* box = dynamic_cast<const engine::BoxCollider*>(body)) {
    const float length = std::max(std::abs(box->Size().x * scale.x), std::abs(box->Size().y * scale.y));
    const float width = std::min(std::abs(box->Size().x * scale.x), std::abs(box->Size().y * scale.y));
    if (length > 1.5f && length > 4 * width) isBeam = true;
  }
  if (steps == 1 && seen.object.GetInChildren<engine::LineRenderer>()) isBeam = true;
  if (body) largest = std::max(largest, (body->Bounds().Size().x + body->Bounds().Size().y) / 2);
}

bool BulletTrack::Follow(Vec2 vehicle, const engine::Box& screen) {
  const Bullet* seen = bullet.Get();
  if (!seen || !seen->object.IsActiveInScene()) return false;
  ++steps;
  Measure(*seen);
  const Vec2 now = seen->transform.Position(), way = now - place;
  constexpr float LEAST_WAY = 0.015f;
  if (way.Length() < LEAST_WAY) {
    ++rests;
  } else {
    ++moves;
    if (!seen->collider || !seen->collider->IsEnabled()) ++untouchable;
    Turn(way, vehicle - now);
  }
  place = now;
  nearest = std::min(nearest, (vehicle - now).Length());
  wasInView |= screen.Contains(now);
  return true;
}

void BulletTrack::Turn(Vec2 way, Vec2 toVehicle) {
  const float next = engine::AngleOf(way);
  if (std::exchange(hasMoved, true)) {
    const float turn = engine::AngleBetween(heading, next);
    turned += std::abs(turn);
    squaredTurns += turn * turn;
    sharpest = std::max(sharpest, std::abs(turn));
    if (turn * engine::AngleBetween(heading, engine::AngleOf(toVehicle)) > 0) turnedToVehicle += std::abs(turn);
  } else {
    firstHeading = next;
  }
  heading = next;
}

EFlight BulletTrack::Flight() const {
  using enum EFlight;
  constexpr float BEND = 20, KINK = 40;  // degrees: on the whole way, and in one step
  if (isBeam) return Beam;
  if (moves > 0 && untouchable * 2 > moves) return Lobbed;
  if (rests > moves && rests * STEP >= 0.5f) return Resting;
  if (largest > 1.6f * size) return Growing;
  if (sharpest > KINK) return Bouncing;
  if (turned < BEND) return Straight;
  // Who follows a bow turns evenly; who follows the vehicle turns towards it, and less and less.
  const float mean = turned / static_cast<float>(std::max(1, moves - 1));
  const float meanSquare = squaredTurns / static_cast<float>(std::max(1, moves - 1));
  const bool isEven = meanSquare < 1.1f * mean * mean;
  return !isEven && turnedToVehicle > 0.8f * turned ? Homing : Bent;
}

bool BulletTrack::CameNear() const { return wasInView && nearest < std::max(1.5f, distance / 2); }

bool Volley::CameNear() const { return std::ranges::any_of(bullets, &BulletTrack::CameNear); }

Behaviour Volley::Seen() const {
  const auto longest = std::ranges::max_element(bullets, {}, &BulletTrack::Steps);
  Behaviour seen{.flight = longest->Flight()};
  const int count = static_cast<int>(bullets.size());
  if (count == 1) return seen;
  while (seen.size < Behaviour::SIZES - 1 && count >> (seen.size + 1)) ++seen.size;
  if (last - first > 2.5 * BulletTrack::STEP) {
    seen.spread = ESpread::Burst;
    return seen;
  }
  std::vector<float> headings;
  for (const BulletTrack& bullet : bullets) headings.push_back(engine::Angle360(bullet.Heading()));
  std::ranges::sort(headings);
  float widestGap = headings.front() + 360 - headings.back();
  for (size_t i = 1; i < headings.size(); ++i) widestGap = std::max(widestGap, headings[i] - headings[i - 1]);
  constexpr float PARALLEL = 6, AROUND = 240;  // degrees that the headings span
  const float span = 360 - widestGap;
  seen.spread = span < PARALLEL ? ESpread::Row : span < AROUND ? ESpread::Fan : ESpread::Ring;
  return seen;
}

}  // namespace ZD
