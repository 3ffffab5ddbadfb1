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

bool TurningRing::Join(Enemy& enemy) {
  DropTheFallen();
  if (members.size() >= MOST) return false;
  if (members.empty()) middle = InTheOpen(Vec2(transform.Position()) - Vec2{0, ASTERN});
  const float own = engine::AngleOf(Vec2(enemy.transform.Position()) - middle);
  if (members.empty()) bearing = own;
  const auto after = [&](const engine::LifeRef<Enemy>& other) {
    return engine::Angle360(engine::AngleOf(PlaceOf(*other) - middle) - bearing) > engine::Angle360(own - bearing);
  };
  members.insert(std::find_if(members.begin(), members.end(), after), enemy);
  return true;
}

void TurningRing::Leave(Enemy& enemy) {
  std::erase_if(members, [&](const engine::LifeRef<Enemy>& member) { return member == &enemy; });
}

void TurningRing::DropTheFallen() {
  std::erase_if(members, [](const engine::LifeRef<Enemy>& member) { return !member || !member->IsAlive(); });
}

Vec2 TurningRing::PlaceOf(const Enemy& enemy, float secondsAhead) const {
  const auto place = std::find(members.begin(), members.end(), &enemy) - members.begin();
  const float step = (360 - GAP) / static_cast<float>(std::max<size_t>(members.size() - 1, 1));
  const float turned = bearing + engine::Degrees(speed / radius) * secondsAhead;
  const Vec2 spoke = engine::Direction(turned + step * static_cast<float>(place));
  const engine::Hit wall = engine::CastRay(middle, spoke, radius + BODY, Walls());
  return middle + spoke * (wall ? std::max(wall.distance - BODY, BODY) : radius);
}

void TurningRing::OnFrame() {
  DropTheFallen();
  if (members.empty()) return;
  bearing += engine::Degrees(speed / radius) * engine::DeltaTime();
  const Vec2 way = InTheOpen(Vec2(transform.Position()) - Vec2{0, ASTERN}) - middle;
  middle += way.Normalized() * std::min(way.Length(), rolling * engine::DeltaTime());
}

// Beside a wall the ring moves off, and so stays round.
Vec2 TurningRing::InTheOpen(Vec2 place) const {
  Vec2 off;
  for (const Vec2 side : {Vec2{1, 0}, Vec2{0, 1}, Vec2{-1, 0}, Vec2{0, -1}})
    if (const engine::Hit wall = engine::CastRay(place, side, radius, Walls())) off += side * (wall.distance - radius);
  return place + off;
}

}  // namespace ZD
