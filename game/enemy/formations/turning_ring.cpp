/*
 * Keeps enemies on evenly spaced places round a moving target. Only the first place's bearing is
 * stored; the others follow from the order of the members and the step between them, so whoever
 * removes the first must move the bearing on. Each frame drops the fallen, turns the ring and
 * rolls its middle after the target, and PlaceOf works out a place when asked.
 */
#include "game/enemy/formations/turning_ring.h"

#include <algorithm>

#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/core/utils/walls.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<TurningRing> registered;

constexpr float BODY = 0.4f;

bool TurningRing::Join(Enemy& enemy, const RingStyle& wanted) {
  // The fallen go first, so that they neither fill the ring nor keep the style of an earlier one
  // alive.
  DropTheFallen();
  if (members.size() >= MOST) return false;
  if (members.empty()) {
    style = wanted;
    middle = Goal();
  }
  const float own = engine::AngleOf(Vec2(enemy.transform.Position()) - middle);
  if (members.empty()) bearing = own;
  const auto after = [&](const engine::LifeRef<Enemy>& other) {
    return engine::Angle360(engine::AngleOf(PlaceOf(*other) - middle) - bearing) > engine::Angle360(own - bearing);
  };
  // He enters before the first member whose place lies further round than he stands, which keeps
  // the list counter-clockwise.
  members.insert(std::find_if(members.begin(), members.end(), after), enemy);
  return true;
}

// Once: a tree enters its next branch before it leaves the last, and so he joins again first.
void TurningRing::Leave(Enemy& enemy) {
  const auto place = std::ranges::find_if(members, [&](const auto& member) { return member == &enemy; });
  if (place == members.end()) return;
  if (place == members.begin()) bearing += Step();
  members.erase(place);
}

// The next one's place is then the first, or all would move round by one.
void TurningRing::DropTheFallen() {
  const auto isGone = [](const engine::LifeRef<Enemy>& member) { return !member || !member->IsAlive(); };
  const auto first = std::ranges::find_if_not(members, isGone);
  // This needs the old step, so it comes before the erasing.
  bearing += Step() * static_cast<float>(first - members.begin());
  std::erase_if(members, isGone);
}

float TurningRing::Step() const {
  // With a gap, four members have three steps between them, 300 / 3 = 100 degrees; in a closed
  // ring there are four of 90. At least one step is counted, so a lone member doesn't divide by
  // zero.
  const size_t steps = members.size() - (style.gap > 0 && !members.empty());
  return (360 - style.gap) / static_cast<float>(std::max<size_t>(steps, 1));
}

Vec2 TurningRing::PlaceOf(const Enemy& enemy, float secondsAhead) const {
  const auto place = std::find(members.begin(), members.end(), &enemy) - members.begin();
  const float turned = bearing + engine::Degrees(style.speed / style.radius) * secondsAhead;
  const Vec2 spoke = engine::Direction(turned + Step() * static_cast<float>(place));
  const engine::Hit wall = engine::CastRay(middle, spoke, style.radius + BODY, Walls());
  // A wall 2 units away pulls the place in to 1.6, but never nearer to the middle than BODY.
  return middle + spoke * (wall ? std::max(wall.distance - BODY, BODY) : style.radius);
}

void TurningRing::OnFrame() {
  DropTheFallen();
  if (members.empty()) return;
  bearing += engine::Degrees(style.speed / style.radius) * engine::DeltaTime();
  const Vec2 way = Goal() - middle;
  const float rest = std::max(way.Length() - style.slack, 0.0f);
  middle += way.Normalized() * std::min(rest, style.rolling * engine::DeltaTime());
}

// Beside a wall the ring moves off, and so stays round.
Vec2 TurningRing::Goal() const {
  const Vec2 place = Vec2(transform.Position()) - Vec2{0, style.astern};
  Vec2 off;
  for (const Vec2 side : {Vec2{1, 0}, Vec2{0, 1}, Vec2{-1, 0}, Vec2{0, -1}})
    if (const engine::Hit wall = engine::CastRay(place, side, style.radius, Walls()))
      off += side * (wall.distance - style.radius);
  return place + off;
}

}  // namespace ZD
