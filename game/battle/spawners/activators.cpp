/*
 * Three kinds of activator share one course. Active marks the start, raises OnStart at once and
 * hands the delayed work to a routine started with RunOn. That routine waits BeginDelay, does its
 * work, and only then calls InitDeactivateDetection, so no end condition is watched before the
 * work is done. Deactivate lets the base mark the end and raise OnFinish, then starts a second
 * routine that undoes the work after a delay of its own.
 */
#include "game/battle/spawners/activators.h"

#include "game/battle/hazards/auto_obstacle.h"
#include "game/core/pool/spawn.h"
#include "game/units/crowd.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Seconds;

static const engine::Registered<SeftAutoActivator> registeredSelf;
static const engine::Registered<SimpleAutoActivator> registeredSimple;
static const engine::Registered<AutoObstacleActivator> registeredObstacles;

// --- Telling others

void SeftAutoActivator::Fields(engine::FieldList& f) {
  AutoActivator::Fields(f);
  f("OnActive", OnActive)("OnDeactive", OnDeactive);
  f("Go", &SeftAutoActivator::Go)("GoDeactive", &SeftAutoActivator::GoDeactive);
}

void SeftAutoActivator::OnEnabled() {
  // Being switched off clears isActive, so an Auto one begins anew each time it is switched on.
  // The check also keeps it from beginning twice when the watch set in OnStarted was quicker.
  if (!isActive && activation.action == StartAction::Auto) Active();
}

void SeftAutoActivator::Active() {
  // Set before OnStart is raised, so that a listener whose action leads back to ActiveOnce does
  // not begin it again.
  isActive = true;
  OnStart.Raise();
  RunOn(Begin());
}

engine::Routine SeftAutoActivator::Begin() {
  // With a BeginDelay of 2, OnStart comes at second 0 as the warning and OnActive at second 2.
  co_await Seconds(BeginDelay);
  OnActive.Raise();
  InitDeactivateDetection();
}

void SeftAutoActivator::GoDeactive() {
  // Ignored before it has begun and once it has ended, so the end is not told again through this
  // call.
  if (isActive && !isDeactivate) Deactivate();
}

void SeftAutoActivator::Deactivate() {
  AutoActivator::Deactivate();
  RunOn(End());
}

engine::Routine SeftAutoActivator::End() {
  co_await Seconds(EndDelay);
  OnDeactive.Raise();
}

// --- Waking units

void SimpleAutoActivator::UnitData::Fields(engine::FieldList& f) {
  f("Unit", Unit)("ActiveDelay", ActiveDelay)("DeactivateDelay", DeactivateDelay);
}

void SimpleAutoActivator::Fields(engine::FieldList& f) {
  AutoActivator::Fields(f);
  f("Units", Units);
}

void SimpleAutoActivator::OnEnabled() {
  if (isActive) return;  // nobody would show the units again
  for (const UnitData& data : Units) {
    if (!data.Unit) continue;
    // Taken from the unit so that it waits for GoActive, which Wake calls with the unit's own
    // delay.
    data.Unit->AutoActive = false;
    // The qualified name calls Enemy's own GoDisable even where a derived class overrides it.
    if (auto* enemy = dynamic_cast<Enemy*>(data.Unit.Get())) enemy->Enemy::GoDisable();
    data.Unit->object.SetActive(false);
  }
}

void SimpleAutoActivator::Active() {
  isActive = true;
  OnStart.Raise();
  RunOn(Wake());
}

engine::Routine SimpleAutoActivator::Wake() {
  co_await Seconds(BeginDelay);
  // All units are handled in the same step, so their delays run side by side: with delays of 0 and
  // 2 the second is due two seconds after the first, wherever it stands in the list.
  for (const UnitData& data : Units) {
    if (!data.Unit) continue;
    data.Unit->object.SetActive(true);
    data.Unit->GoActive(data.ActiveDelay);
  }
  InitDeactivateDetection();
}

void SimpleAutoActivator::Deactivate() {
  AutoActivator::Deactivate();
  RunOn(PutToSleep());
}

engine::Routine SimpleAutoActivator::PutToSleep() {
  co_await Seconds(EndDelay);
  for (const UnitData& data : Units)
    if (data.Unit) data.Unit->GoDisable(data.DeactivateDelay);
}

// --- Barriers

void AutoObstacleActivator::Fields(engine::FieldList& f) {
  AutoActivator::Fields(f);
  // Required because Raise dereferences it without a check.
  f.Required("ObstaclePrefab", ObstaclePrefab);
  f("Positions", Positions)("Offset", Offset)("Scale", Scale)("Rotation", Rotation)("Parent", Parent);
  f("ActiveInterval", ActiveInterval)("DeactivateInterval", DeactivateInterval);
  f("DestroyAfterDeactivating", DestroyAfterDeactivating)("DestroyTime", DestroyTime)("YieldsAt", YieldsAt);
  f("DeactivateTrigger", &AutoObstacleActivator::DeactivateTrigger);
}

void AutoObstacleActivator::Active() {
  isActive = true;
  OnStart.Raise();
  // An earlier Raise must not go on beside the new one, as both would fill the same list.
  raising.Stop();
  raising = RunOn(Raise());
}

engine::Routine AutoObstacleActivator::Raise() {
  obstacles.clear();
  co_await Seconds(BeginDelay);
  for (size_t i = 0; i < Positions.size(); ++i) {
    // No interval before the first: with a BeginDelay of 1, an interval of 0.5 and three
    // positions, they rise at 1, 1.5 and 2.
    if (i > 0) co_await Seconds(ActiveInterval);
    BaseAutoObstacle& obstacle = Utils::Spawn(*ObstaclePrefab, Positions[i] + Offset, Rotation, Parent.Get());
    obstacle.transform.SetLocalScale(Scale);
    obstacle.Show(0);
    obstacles.emplace_back(obstacle);
  }
  // Here EndDelay is the time between the last rise and the first look for an end. The wait before
  // sinking is DeactivateDelay, in Lower.
  co_await Seconds(EndDelay);
  InitDeactivateDetection();
  if (YieldsAt >= 0) RunOn(Yield());
}

engine::Routine AutoObstacleActivator::Yield() {
  while (!isDeactivate && !HasTargetWon()) co_await Seconds(0.2);
  // Something else may have ended it during the last wait, and the row must not be lowered twice.
  if (!isDeactivate) Deactivate();
}

// Only enemies below the barrier count: those beyond it are fought once it is open. Nobody waits before it for enemies
// whom he has left far behind: they won't come.
bool AutoObstacleActivator::HasTargetWon() const {
  constexpr float VIEW = 8, BELOW = 14;  // units
  if (!Target) return false;
  const engine::Vec2 place = transform.Position(), target = Target->transform.Position();
  const float way = (target - place).Length();
  // A target close by with at most one fighter around it has won, whatever YieldsAt says.
  if (way < VIEW && FightersNear(target, VIEW) <= 1) return true;
  // The circle's centre lies as far below the barrier as its radius, so it only just reaches it:
  // from a barrier at height 0 it spans -28 to 0.
  return way < BELOW && FightersNear(place - engine::Vec2{0, BELOW}, BELOW) <= YieldsAt;
}

void AutoObstacleActivator::DeactivateTrigger() {
  if (!isActive) return;
  Deactivate();
  OnFinish.Raise();
}

void AutoObstacleActivator::Deactivate() {
  raising.Stop();  // an obstacle that rose after this would stand for ever
  AutoActivator::Deactivate();
  RunOn(Lower());
}

engine::Routine AutoObstacleActivator::Lower() {
  co_await Seconds(DeactivateDelay);
  // A reversed copy, so the loop keeps its own list across the waits even if a new Raise clears
  // the member. An obstacle that is gone is skipped without its interval.
  for (const auto& obstacle : Obstacles(obstacles.rbegin(), obstacles.rend())) {
    if (!obstacle) continue;
    // The time counts from this obstacle's own sinking: if two sink at 1 and 1.5 and DestroyTime
    // is 3, they go at 4 and 4.5.
    if (DestroyAfterDeactivating)
      engine::After(DestroyTime, {obstacle.Get(), [obstacle] { Utils::Despawn(obstacle->object); }});
    obstacle->Hide(0);
    co_await Seconds(DeactivateInterval);
  }
}

}  // namespace ZD
