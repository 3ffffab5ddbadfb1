/*
 * Keeps the path grid in step with colliders that appear, move or vanish. GridObstacle remembers
 * the bounds, angle and state it last told; IsDue compares the collider with them, and
 * DoUpdateGraphs tells the grid and remembers anew. The static kind looks once each time it is
 * enabled, the dynamic kind at intervals, and the house kind also listens for its owner's death.
 */
#include "game/battle/maps/grid_obstacles.h"

#include <algorithm>
#include <stdexcept>

#include "engine/ai/path_grid.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/units/game_unit.h"
#include "game/units/set_pieces/path_blocks.h"

namespace ZD {

using engine::Box;

static const engine::Registered<StaticGridObstacle2D> registeredStatic;
static const engine::Registered<DynamicGridObstacle2D> registeredDynamic;
static const engine::Registered<HouseGridObstacle2D> registeredHouse;

static bool IsGridReady() {
  const auto& grid = engine::World::Current().Part<engine::PathGrid>();
  return grid.Exists() && !grid.IsScanning();
}

static float Area(const Box& box) { return box.Size().x * box.Size().y; }

void GridObstacle::Fields(engine::FieldList& f) {
  f("updateError", updateError)("DoUpdateGraphs", &GridObstacle::DoUpdateGraphs);
}

void GridObstacle::OnCreated() {
  coll2D = Get<engine::Collider>();
  if (!coll2D) throw std::runtime_error("a collider must be attached for the obstacle to work");
  // prevEnabled starts false, so the first look at an enabled collider is due even if it hasn't
  // moved from here.
  prevBounds = coll2D->Bounds();
  prevRotation = transform.Angle();
}

bool GridObstacle::HasCollider() {
  if (coll2D) return true;
  engine::LogError("Removed collider from DynamicGridObstacle");
  SetEnabled(false);
  return false;
}

// A disabled collider is due only if it was last told as enabled. An enabled one is due when it
// was last told as off, or when a corner or the rim has moved more than updateError.
bool GridObstacle::IsDue() const {
  if (!coll2D->IsEnabled()) return prevEnabled;
  const Box now = coll2D->Bounds();
  // A turn is measured as the arc at half the diagonal. Bounds of 4 by 3 have a half diagonal of
  // 2.5, so 30 degrees, about 0.52 radians, make 1.3, more than the default error of 1.
  const float rim =
      now.Size().Length() / 2 * engine::Radians(std::abs(engine::AngleBetween(prevRotation, transform.Angle())));
  return !prevEnabled ||
         std::max({(now.min - prevBounds.min).Length(), (now.max - prevBounds.max).Length(), rim}) > updateError;
}

void GridObstacle::DoUpdateGraphs() {
  if (!coll2D) return;
  prevEnabled = coll2D->IsEnabled();
  prevRotation = transform.Angle();
  if (!prevEnabled) return UpdatePaths(prevBounds);
  // After the exchange prevBounds already holds the new bounds, and now is only another name for
  // it.
  const Box before = std::exchange(prevBounds, coll2D->Bounds()), &now = prevBounds;
  const Box both{{std::min(now.min.x, before.min.x), std::min(now.min.y, before.min.y)},
                 {std::max(now.max.x, before.max.x), std::max(now.max.y, before.max.y)}};
  // One joint update is made if it covers less than two apart. A 2 by 2 box moved by 1 gives 3 x 2
  // = 6 against 8, so one; moved by 3 it gives 10, so two.
  if (Area(both) < Area(now) + Area(before)) return UpdatePaths(both);
  UpdatePaths(before);
  UpdatePaths(now);
}

void GridObstacle::Leave() {
  UpdatePaths(prevBounds);
  // This makes the obstacle due again when it comes back with its collider on, even at the same
  // place.
  prevEnabled = false;
}

void StaticGridObstacle2D::OnEnabled() {
  if (HasCollider()) Run(Arrive());
}

engine::Routine StaticGridObstacle2D::Arrive() {
  co_await engine::Until(IsGridReady);
  co_await engine::NextFrame();
  co_await engine::NextFrame();
  // The collider may have gone or been switched during the wait, so both are asked again.
  if (coll2D && IsDue()) DoUpdateGraphs();
}

void DynamicGridObstacle2D::Fields(engine::FieldList& f) {
  GridObstacle::Fields(f);
  f("checkTime", checkTime);
}

void DynamicGridObstacle2D::OnFrame() {
  // Real time keeps the looks going when game time is slowed. While the grid isn't ready
  // lastCheckTime stays as it is, so the look is made as soon as it is.
  if (!HasCollider() || engine::RealTime() - lastCheckTime < checkTime || !IsGridReady()) return;
  lastCheckTime = engine::RealTime();
  if (IsDue()) DoUpdateGraphs();
}

void HouseGridObstacle2D::Fields(engine::FieldList& f) {
  DynamicGridObstacle2D::Fields(f);
  f.Required("owner", owner);
}

void HouseGridObstacle2D::OnEnabled() {
  if (!owner) return;
  // OnDisabled is empty here and leaves the listener in place; removing it first keeps it from
  // being added twice.
  owner->OnUnitDie.Remove(this, &HouseGridObstacle2D::OnOwnerDie);  // it may have been hidden
  owner->OnUnitDie.Add(this, &HouseGridObstacle2D::OnOwnerDie);
}

void HouseGridObstacle2D::OnOwnerDie(GameUnit& unit) {
  unit.OnUnitDie.Remove(this, &HouseGridObstacle2D::OnOwnerDie);
  Leave();
}

}  // namespace ZD
