/*
 * Marks the points of a grid as free, breakable or wall by the colliders near them, and searches
 * that grid for ways. Look frees the points of a part before it enters what stands there now, and
 * searches add the costs that Shun has left. A search writes costs and predecessors into the same
 * points, so WayTo must read a way before the next search starts.
 */
#include "game/battle/robot/robot_ground.h"

#include <algorithm>
#include <array>

#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/utils/constant.h"
#include "game/units/game_unit.h"
#include "game/units/target_choice.h"

namespace ZD {

using engine::Box;
using engine::Vec2;

// What a step costs.
static constexpr int STRAIGHT = 2, SLANTED = 3, BREAKING = 12, SHUNNING = 8, MOST_SHUNNED = 40;
static constexpr int BLOCK = 6;  // points along the side of what counts as one place

static Box Grown(const Box& box, float by) { return {box.min - Vec2{by, by}, box.max + Vec2{by, by}}; }

// The vectors come after columns and rows in the class, so they can use them. An area 10 wide
// gives 10 / 0.32 = 31, plus 3, so 34 columns. The outermost ring keeps its default, Wall.
RobotGround::RobotGround(const Box& area, float vehicleRadius)
    : area(area),
      origin(Vec2{std::floor(area.min.x / STEP), std::floor(area.min.y / STEP)} * STEP),
      radius(vehicleRadius),
      columns(static_cast<int>(area.Size().x / STEP) + 3),
      rows(static_cast<int>(area.Size().y / STEP) + 3),
      points(columns * rows),
      visited(columns * rows) {
  Look(area);
}

// Rounds to the nearest point, and sends a place outside to an inner point, never to the border.
int RobotGround::IndexOf(Vec2 place) const {
  const int column = static_cast<int>((place.x - origin.x) / STEP + 0.5f);
  const int row = static_cast<int>((place.y - origin.y) / STEP + 0.5f);
  return std::clamp(column, 1, columns - 2) + std::clamp(row, 1, rows - 2) * columns;
}

// Rows of blocks are numbered a whole grid row apart, which fits into visited. With 34 columns,
// column 14 in row 10 gives 2 + 1 * 34 = 36.
int RobotGround::BlockOf(Vec2 place) const {
  const int index = IndexOf(place);
  return index % columns / BLOCK + index / columns / BLOCK * columns;
}

Vec2 RobotGround::PlaceOf(int index) const {
  return {origin.x + STEP * static_cast<float>(index % columns), origin.y + STEP * static_cast<float>(index / columns)};
}

template <class Visitor>
void RobotGround::ForPoints(const Box& part, Visitor visit) {
  const int first = IndexOf(part.min), last = IndexOf(part.max), width = last % columns - first % columns;
  for (int left = first; left <= last; left += columns)
    for (int index = left; index <= left + width; ++index) visit(points[index], index);
}

void RobotGround::Look(const Box& part) {
  static const engine::LayerMask stopsVehicle = engine::LayersMeeting(engine::LayerNumber(Constant::LAYER_PLAYER));
  ForPoints(part, [](Point& point, int) { point.ground = EGround::Free; });
  const engine::LayerMask solid(stopsVehicle.bits & ~engine::SwarmLayers().bits);
  // A collider blocks points up to a radius away, and rounding can add half a step, so the query
  // reaches beyond the part.
  for (const engine::Collider* collider : engine::InBox(part.Center(), Grown(part, radius + STEP).Size(), 0, solid))
    if (!collider->IsTrigger()) Enter(*collider, part);
}

void RobotGround::Enter(const engine::Collider& collider, const Box& part) {
  if (const engine::Body* body = collider.GetBody(); body && body->motion == engine::EMotion::Free)
    return;  // gives way
  const EGround ground = Helper::CanAttackUnit(GameUnit::Of(collider)) ? EGround::Breaks : EGround::Wall;
  const Box near = Grown(collider.Bounds(), radius);
  const Box both{{std::max(near.min.x, part.min.x), std::max(near.min.y, part.min.y)},
                 {std::min(near.max.x, part.max.x), std::min(near.max.y, part.max.y)}};
  ForPoints(both, [&](Point& point, int index) {
    const Vec2 place = PlaceOf(index);
    // The order Free, Breaks, Wall lets the worst win, whichever collider comes first.
    if (point.ground < ground && (collider.ClosestPoint(place) - place).Length() < radius) point.ground = ground;
  });
}

// Tests one step ahead each time, so the result is a multiple of STEP or most itself: blocked at
// 0.96, it returns 0.64. A zero direction tests the place itself.
float RobotGround::FreeLength(Vec2 from, Vec2 direction, float most) const {
  for (float length = 0; length < most; length += STEP)
    if (!IsFree(from + direction * (length + STEP))) return length;
  return most;
}

// Dijkstra's search; costs are small whole numbers, so a ring of buckets is its queue.
RobotGround::Way RobotGround::FindWay(Vec2 from, const std::function<bool(Vec2)>& willDo, float longest) {
  // The dearest step costs 3 + 12 + 40 = 55. With 56 buckets, no new entry lands in the one being
  // read, which must not grow under the loop.
  constexpr int RING = SLANTED + BREAKING + MOST_SHUNNED + 1;
  const int steps[] = {columns, -1, 1, -columns, columns - 1, columns + 1, -columns - 1, -columns + 1};
  // This limits cost, not length: 6 units give 18 * 2 = 36, and breaking through something uses up
  // 12 of these.
  const int start = IndexOf(from), most = static_cast<int>(longest / STEP) * STRAIGHT;
  std::array<std::vector<int>, RING> due;
  Point* const all = points.data();
  all[start].search = ++searches;
  all[start].cost = 0;
  due[0].push_back(all[start].before = start);
  for (int cost = 0, waiting = 1; waiting > 0 && cost <= most; due[cost++ % RING].clear())
    for (const int index : due[cost % RING]) {
      --waiting;
      // A cheaper way here was found after this entry was queued.
      if (all[index].cost != cost) continue;
      // The start may do even where it isn't free. What breaks can be crossed, but is no place to
      // end.
      if ((index == start || all[index].ground == EGround::Free) && willDo(PlaceOf(index))) return WayTo(index);
      for (int i = 0; i < 8; ++i) {
        Point& next = all[index + steps[i]];
        if (next.ground == EGround::Wall) continue;
        const int total =
            cost + (i < 4 ? STRAIGHT : SLANTED) + (next.ground == EGround::Breaks ? BREAKING : 0) + next.shunned;
        if (next.search == searches && next.cost <= total) continue;
        next = {next.ground, next.shunned, searches, total, index};
        due[total % RING].push_back(index + steps[i]);
        ++waiting;
      }
    }
  return {};
}

// The visitor is never content, so the search tries all that can be reached, cheapest first. Of
// equally near places the one cheapest to reach wins; if none is nearer, the way is just the
// start.
RobotGround::Way RobotGround::FindWayToward(Vec2 from, Vec2 goal) {
  Vec2 best = from;
  FindWay(from, [&](Vec2 place) {
    if ((place - goal).SquaredLength() < (best - goal).SquaredLength()) best = place;
    return false;
  });
  return WayTo(IndexOf(best));
}

RobotGround::Way RobotGround::WayTo(int index) const {
  Way way{PlaceOf(index)};
  while (points[index].before != index) way.push_back(PlaceOf(index = points[index].before));
  std::ranges::reverse(way);
  return way;
}

// Adds 8 to 5 by 5 points; the fifth call reaches 40, a limit that RING relies on.
void RobotGround::Shun(Vec2 place) {
  ForPoints(Grown({place, place}, 2 * STEP), [](Point& point, int) {
    point.shunned = static_cast<uint8_t>(std::min(point.shunned + SHUNNING, MOST_SHUNNED));
  });
}

bool RobotGround::Visit(Vec2 place) {
  const bool isNew = !WasNear(place);
  visited[BlockOf(place)] = true;
  return isNew;
}

}  // namespace ZD
