/*
 * Remembers the units that have come near the vehicle and sorts out which of them can be targets
 * now. UpdateUnit and RemoveUnit keep `units`; OnFrame rebuilds the three public lists from it, in
 * the same order. Readers of those lists therefore see the state of the last rebuild, not of this
 * moment.
 */
#include "game/vehicle/map_manager.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "game/units/battle_targets.h"
#include "game/units/not_attacked_by_drone.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/tank_range.h"

namespace ZD {

static const engine::Registered<MapManager> registered;

void MapManager::UpdateUnit(GameUnit& unit) {
  // A unit is entered once, so that it is listed once and its death is heard once.
  if (!unit.CanBeAttacked || std::ranges::find(units, &unit, &Near::unit) != units.end()) return;
  const bool isEnemy = AsEnemy(&unit) || unit.IsBoss();
  units.push_back({unit, isEnemy, isEnemy && !unit.Get<NotAttackedByDrone>()});
  unit.OnUnitDie.Add(this, &MapManager::RemoveUnit);
}

void MapManager::RemoveUnit(GameUnit& unit) {
  unit.OnUnitDie.Remove(this, &MapManager::RemoveUnit);
  std::erase_if(units, [&](const Near& near) { return near.unit == &unit; });
  // The public lists lose it at once, because OnFrame may not rebuild them for a while.
  for (Units* list : {&availableUnit, &avaiableEnemy, &avaiableEnemyDrone}) std::erase(*list, &unit);
}

// Every second frame is enough. While nobody fights they stay as they are.
void MapManager::OnFrame() {
  if (engine::FrameCount() % 2 || units.empty() || !BattleTargets::IsRunning()) return;
  const BaseTank& tank = *BaseTank::Current();
  if (!tank.IsAlive()) return;
  engine::Vec2 center = tank.range->transform.Position();
  availableUnit.clear();
  avaiableEnemy.clear();
  avaiableEnemyDrone.clear();
  for (const auto& [unit, isEnemy, isForDrones] : units) {
    // Being in `units` is not enough: the hit centre must also lie within the present reach.
    if (!unit || !unit->IsAlive() || (unit->HitCenter() - center).Length() > tank.RangeAttack()) continue;
    availableUnit.push_back(unit);
    if (isEnemy) avaiableEnemy.push_back(unit);
    if (isForDrones) avaiableEnemyDrone.push_back(unit);
  }
}

bool MapManager::PositionInRange(engine::Vec2 point) const {
  const BaseTank& tank = *BaseTank::Current();
  // OnFrame measures by RangeAttack() instead, so the two can differ about the same point.
  return (point - engine::Vec2(tank.range->transform.Position())).Length() <= tank.tankStats.AttackRange.ValueCount();
}

void MapManager::OnDisabled() {
  units.clear();
  for (Units* list : {&availableUnit, &avaiableEnemy, &avaiableEnemyDrone}) list->clear();
  Instance = nullptr;
}

}  // namespace ZD
