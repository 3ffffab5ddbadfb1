/*
 * Waits for one of several conditions and then calls the function handed to Watch. Watch drops the
 * old subscriptions, starts the count anew and, by action, sets a timer or subscribes to events of
 * other activators, units or spawners. Ends and deaths that already lie behind are counted during
 * Watch itself, so run may be called before it returns. Deaths meet in Count, which calls run at
 * the needed number.
 */
#include "game/battle/spawners/start_condition.h"

#include "game/battle/spawners/base_spawner.h"
#include "game/core/utils/geometry.h"
#include "game/units/game_unit.h"
#include "game/units/set_pieces/gate_warning.h"

namespace ZD {

void StartCondition::Watch(BaseActivator& own, engine::Ref<engine::Object> watched, std::function<void()> then) {
  Stop();
  owner = own;
  target = watched;
  run = std::move(then);
  count = 0;
  isInside = false;
  switch (action) {
    case StartAction::Auto:
      return run();
    case StartAction::ByEndSpawners:
    case StartAction::ByEndActivators:
      return WatchEnds();
    case StartAction::ByDetectTarget:
      return WatchArea();
    case StartAction::ByUnitsDie:
      return WatchUnits();
    case StartAction::ByAllUnitsInSpawnersDie:
      return WatchSpawners();
    case StartAction::ByTimer:
      looking = engine::After(seconds, {&own, [this] { TimeIsUp(); }});
      return;
    case StartAction::ByCustomEvent:
    case StartAction::None:
      return;
  }
}

void StartCondition::Stop() {
  looking.Stop();
  for (const auto& one : activators)
    if (one) one->OnEndWave.RemoveAll(this);
  for (const auto& unit : units)
    if (unit) unit->OnUnitDie.RemoveAll(this);
  for (const auto& spawner : spawners) {
    if (!spawner) continue;
    spawner->OnAllGameUnitDied.RemoveAll(this);
    if (auto* building = spawner->Get<GameUnit>()) building->OnUnitDie.RemoveAll(this);
  }
}

// No unit at all is not dead, so an activator without an owner isn't held back.
static bool IsDead(const GameUnit* unit) { return unit && !unit->IsAlive(); }

bool StartCondition::IsOwnerDead() const { return forgotten || (owner && IsDead(owner->owner.Get())); }

void StartCondition::TimeIsUp() {
  if (!IsOwnerDead()) run();
}

// It counts calls and not who made them, so the handlers must see to it that a unit or spawner
// comes once. With two needed, the first call stops at 1 and the second runs.
void StartCondition::Count(size_t needed) {
  if (forgotten || ++count < needed) return;
  count = 0;
  run();
}

// --- The target comes near

void StartCondition::WatchArea() {
  looking = engine::Every(shape == DetectShape::Polygon ? 0.2 : 0.1, {owner.Get(), [this] { LookForTarget(); }});
}

bool StartCondition::Covers(engine::Vec2 point) const {
  engine::Vec2 around = point - owner->transform.Position();
  // The edge is outside: at distance 5 from position with radius 5, 25 < 25 is false.
  if (shape == DetectShape::Circle) return (around - position).SquaredLength() < radius * radius;
  if (shape == DetectShape::Polygon) return Poly::ContainsPoint(polygon, polygonInWorld ? point : around);
  return Poly::ContainsPoint(rectangle, around);
}

void StartCondition::LookForTarget() {
  if (!target || (GateWarning::Instance && GateWarning::Instance->IsWarning())) return;  // it can't drive meanwhile
  bool wasInside = isInside;
  // Entries count, not checks: with detectNum 2 the target must come, leave and come back. The
  // early return above leaves isInside alone, so an entry during a warning counts after it.
  isInside = Covers(target->transform.Position());
  if (wasInside || !isInside || static_cast<int>(++count) < detectNum) return;
  looking.Stop();
  run();
}

// --- Others have ended or died. Who isn't there any more counts at once.

void StartCondition::WatchEnds() {
  for (const auto& one : activators)
    if (one) one->OnEndWave.Add(this, &StartCondition::OnEnd);
  for (const auto& one : activators)
    if (!one || HasEnded(*one)) OnEnd();
}

bool StartCondition::HasEnded(const BaseActivator& one) const {
  const auto* spawner = one.Get<BaseSpawner>();
  return (spawner && spawner->spawnEnd) || IsDead(endsWithOwner ? one.owner.Get() : one.Get<GameUnit>());
}

void StartCondition::WatchUnits() {
  // An empty list never starts anything, as nothing reaches Count.
  for (const auto& unit : units)
    if (!unit || !unit->IsAlive())
      Count(units.size());
    else
      unit->OnUnitDie.Add(this, &StartCondition::OnUnitDie);
}
void StartCondition::OnUnitDie(GameUnit& unit) {
  unit.OnUnitDie.Remove(this, &StartCondition::OnUnitDie);
  Count(units.size());
}

// A spawner that is a building itself is done when that falls, and one that loops only then.
void StartCondition::WatchSpawners() {
  for (const auto& spawner : spawners) {
    GameUnit* building = spawner ? spawner->Get<GameUnit>() : nullptr;
    if (!spawner || spawner->allUnitInThisSpawnerDie || IsDead(building)) {
      Count(spawners.size());
      continue;
    }
    if (!spawner->Loop) spawner->OnAllGameUnitDied.Add(this, &StartCondition::OnAllDied);
    if (building) building->OnUnitDie.Add(this, &StartCondition::OnBuildingDie);
  }
}
// Each counts once, whichever comes first.
void StartCondition::OnAllDied(BaseSpawner& spawner) {
  // When a building is emptied first, its later fall must not count again. With a barn and a shed,
  // the emptied barn makes 1 and only the shed's end makes 2.
  if (auto* building = spawner.Get<GameUnit>()) building->OnUnitDie.Remove(this, &StartCondition::OnBuildingDie);
  Count(spawners.size());
}

void StartCondition::OnBuildingDie(GameUnit& building) {
  building.OnUnitDie.Remove(this, &StartCondition::OnBuildingDie);
  // The other way round: soldiers who outlive the building add nothing when the last of them dies.
  if (auto* spawner = building.Get<BaseSpawner>()) spawner->OnAllGameUnitDied.Remove(this, &StartCondition::OnAllDied);
  Count(spawners.size());
}

}  // namespace ZD
