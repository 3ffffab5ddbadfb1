/*
 * Keeps a list of the living units within a circular collider and draws the circle as a line.
 * Entering and leaving colliders change the list, and OnFrame clears out units that died or were
 * switched off without leaving. The radius is shared by collider and line, so it should be changed
 * through SetRange, which updates both.
 */
#include "game/enemy/weapons/launchers/weapon_range.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/render/line.h"
#include "engine/time/clock.h"
#include "game/battle/spawners/enemy_spawner.h"
#include "game/core/utils/angles.h"

namespace ZD {

static const engine::Registered<WeaponRange> registered;

constexpr float FIRST_POINT = 20;  // degrees from the top

void WeaponRange::Fields(engine::FieldList& f) {
  f("segments", segments)("radius", radius)("collider2D", collider2D)("line", line)("frameCount", frameCount);
  f("SetRange", &WeaponRange::SetRange)("IncreaseRange", &WeaponRange::IncreaseRange);
}

void WeaponRange::OnCreated() {
  if (!collider2D) collider2D = Get<engine::CircleCollider>();
  if (!line) line = Get<engine::LineRenderer>();
  // Needs the collider by now; a missing line only means that nothing is drawn.
  SetRange(radius);
}

void WeaponRange::SetRange(float value) {
  radius = value;
  collider2D->SetRadius(radius);
  InitCricle();
}

void WeaponRange::IncreaseRange(float percent) {
  // The percent is a fraction, and the sum of all of them is applied to the radius already raised.
  // From 10, adding 0.5 gives 15, and adding 0.5 again makes the sum 1 and the radius 30.
  valueBuffRange += percent;
  SetRange(radius + valueBuffRange * radius);
}

void WeaponRange::InitCricle() {
  if (!line || segments <= 0) return;
  line->points.clear();
  // One point more than segments, so that the last falls on the first and closes the circle: 50
  // segments give 51 points, 7.2 degrees apart, from 20 to 380.
  for (int i = 0; i <= segments; ++i) {
    const float degrees = FIRST_POINT + static_cast<float>(i) * 360 / static_cast<float>(segments);
    line->points.push_back(Utils::GetPosInCircle({}, radius, engine::Radians(degrees)));
  }
}

bool WeaponRange::CanAttack(const GameUnit& unit) const {
  return std::ranges::any_of(units, [&](const auto& inside) { return inside == &unit; });
}

void WeaponRange::OnEnter(engine::Collider& other) {
  GameUnit* unit = GameUnit::Of(other);
  // A unit is listed once, however many of its colliders come in; OnExit drops it with the first
  // that goes out.
  if (!unit || !unit->IsAlive() || CanAttack(*unit)) return;
  if (unit->Icon || !dynamic_cast<EnemySpawner*>(unit)) units.emplace_back(unit);  // not a spawner that nobody sees
}

void WeaponRange::OnExit(engine::Collider& other) {
  std::erase_if(units, [unit = GameUnit::Of(other)](const auto& inside) { return inside == unit; });
}

void WeaponRange::OnFrame() {
  // At a frameCount of 2 this runs on every second frame, so hasTarget may trail the list by a
  // frame. The max keeps a count of 0 from dividing by zero.
  if (engine::FrameCount() % std::max(frameCount, 1) != 0) return;
  std::erase_if(units, [](const auto& unit) { return !unit || !unit->IsAlive() || !unit->object.IsActiveInScene(); });
  hasTarget = !units.empty();
}

}  // namespace ZD
