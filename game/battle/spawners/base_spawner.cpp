/*
 * Takes a spawner from its start condition to the death of its last unit. The condition or
 * OnEnabled calls Go, which leads through SetOff and Restart to SpawnRun, where derived classes
 * put their waves. End closes a run and either starts the next or finishes. Place counts each
 * enemy and hooks its death to OnUnitDieHandler, which tells when the planned number has died.
 */
#include "game/battle/spawners/base_spawner.h"

#include "engine/core/box_format.h"
#include "engine/core/log.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/render/sorting.h"
#include "game/core/pool/spawn.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"
#include "game/units/looks/sorting_order.h"
#include "game/units/set_pieces/path_blocks.h"
#include "game/units/unit_kind.h"

namespace ZD {

void BaseSpawner::Fields(engine::FieldList& f) {
  BaseActivator::Fields(f);
  f("Target", Target)("BeginDelay", BeginDelay)("EndDelay", EndDelay)("DelayForSpawnAnim", DelayForSpawnAnim);
  f("Loop", Loop)("PathFindingCollider", PathFindingCollider)("DisableColliderWhenHidden", DisableColliderWhenHidden);
  f("StartAction", start.action)("StartWhenEndSpawners", start.spawners)("Time", start.seconds);
  f("StartByUnitsDie", start.units)("DetectNum", start.detectNum)("DetectShape", start.shape);
  f("DetectPosition", start.position)("DetectRadius", start.radius)("DetectRectangle", start.rectangle);
  f("DetectPolygon", start.polygon)("OnGameUnitBeforeSpawned", OnGameUnitBeforeSpawned);
  f("Go", &BaseSpawner::Go);
}

// --- When it begins

// Later an empty entry is one that has been shot down.
void BaseSpawner::OnCreated() {
  const bool byDeaths = start.action == StartAction::ByAllUnitsInSpawnersDie;
  if (!byDeaths && start.action != StartAction::ByEndSpawners) return;
  for (const auto& spawner : start.spawners)
    if (!spawner) engine::LogError("StartWhenEndSpawners is null!!!" + (byDeaths ? object.Name() : ""));
}

void BaseSpawner::OnStarted() {
  BaseActivator::OnStarted();
  if (!Target) Target = Vehicle();
  hasStarted = true;
  // If Go was called before this, the way is already blocked and must stay so.
  if (!isActive) Block(false);
  for (const auto& spawner : start.spawners)
    if (start.action == StartAction::ByAllUnitsInSpawnersDie && spawner && spawner->Loop)
      engine::Log(engine::ELog::Error, spawner->object.Path() + " is Loop!!!");
  // Filled before Watch, which looks at the whole condition.
  start.activators.assign(start.spawners.begin(), start.spawners.end());
  if (start.action != StartAction::ByEndActivators) start.Watch(*this, Target, [this] { Go(); });
}

void BaseSpawner::OnEnabled() {
  // Auto does nothing here on the first enabling, because hasStarted is still false; the watch set
  // in OnStarted covers that. Later enablings go through this branch, since OnDisabled has cleared
  // isActive.
  if (isActive)
    SetOff();  // it was called while what it stands on was hidden
  else if (hasStarted && start.action == StartAction::Auto)
    Go();
}

void BaseSpawner::OnDisabled() {
  isActive = false;
  // Only a timer is stopped here. Under another condition Go can still be called while the object
  // is off, and it switches the object on itself.
  if (start.action == StartAction::ByTimer) start.Stop();
  StopRoutines();
}

void BaseSpawner::OnOwnerDieHandler(GameUnit& /*owner*/) { start.Forget(); }

void BaseSpawner::Go() {
  if (isActive) return;
  Block(true);
  // This may run OnEnabled, which for Auto calls Go again. The inner call then does all the work,
  // and the check below keeps the outer one from doing it twice.
  object.SetActive(true);
  if (isActive) return;  // that was all it waited for
  if (!Target) Target = Vehicle();
  OnStart.Raise();
  isActive = true;
  // Under a hidden parent the run cannot start yet. isActive stays set, and OnEnabled sets it off
  // once the parent is shown.
  if (object.IsActiveInScene()) SetOff();
}

void BaseSpawner::Block(bool on) {
  if (DisableColliderWhenHidden) SetBlocking(on);
}

void BaseSpawner::SetBlocking(bool on) {
  if (!PathFindingCollider) return;
  PathFindingCollider->SetEnabled(on);
  // Comes after the switch, so that the paths are worked out with the collider's new state.
  UpdatePaths(PathFindingCollider->Bounds());
}

// --- Its runs

void BaseSpawner::Restart() {
  // Two runs at once would bring every unit twice.
  spawnRunHandle.Stop();
  spawnRunHandle = Run(SpawnRun());
}

engine::Routine BaseSpawner::SpawnRun() { co_await engine::NextFrame(); }

void BaseSpawner::End() {
  // A looping spawner with a delay puts off OnEndWave as well, until EndLater has waited. One
  // without a delay restarts at once. Only one that does not loop raises OnFinish and frees the
  // way, and EndDelay plays no part for it here.
  if (Loop && EndDelay > 0) {
    Run(EndLater());
    return;
  }
  spawnEnd = true;
  OnEndWave.Raise();
  if (Loop) return Restart();
  OnFinish.Raise();
  Block(false);
}

void BaseSpawner::GiveUp() {
  // isActive is left as it is, so on a working spawner a later Go returns at once until it has
  // been switched off.
  start.Stop();
  StopRoutines();
}

engine::Routine BaseSpawner::EndLater() {
  co_await engine::Seconds(EndDelay);
  spawnEnd = true;
  OnEndWave.Raise();
  Restart();
}

// --- Its units

Enemy& BaseSpawner::Place(const Enemy& kind, const engine::Vec3& position, float angle, const engine::Vec3& scale) {
  ++enemyCount;
  ++currentEnemyCount;
  Enemy& enemy = Utils::Spawn(kind, position, angle);
  enemy.transform.SetLocalScale(scale);
  if (auto* body = enemy.Get<engine::Body>()) body->comesOut = true;
  CountDeathOf(enemy);
  return enemy;
}

void BaseSpawner::Order(Enemy& enemy, const engine::Box& patrol, const engine::Vec3& home) const {
  enemy.patrolType = PatrolType::RandomInBox;
  enemy.PatrolBox = patrol;
  enemy.StartPosition = home;
  // Ready is called by hand below, once patrol, home and target are set, so the enemy does not
  // begin without its orders.
  enemy.AutoReady = false;
  enemy.Target = Target.Get();
  enemy.Ready();
}

void BaseSpawner::SendHome(Enemy& enemy) {
  // StartPosition is set by Order, which therefore has to come first.
  if (enemy.Mover) enemy.Mover->Go(enemy.StartPosition);
}

void BaseSpawner::SortLike(Enemy& enemy, const engine::SortingGroup& group) {
  auto* controller = enemy.Get<DepthSorting>();
  if (controller) controller->SetEnabled(true);
  // The group that the depth sorting names is preferred; without one the enemy's own object takes
  // the sorting.
  engine::Object& drawn = controller && controller->sortingGroup ? *controller->sortingGroup : enemy.object;
  if (engine::Sorting* sorting = SortingOf(drawn)) *sorting = group.sorting;
}

// One that leaves without dying takes the handler into the pool, and its next life may be another spawner's.
void BaseSpawner::CountDeathOf(GameUnit& unit) {
  // Taken off first, because a unit back from the pool may still carry it and its death would
  // count twice.
  unit.OnUnitDie.Remove(this, &BaseSpawner::OnUnitDieHandler);
  unit.OnUnitDie.AddAs(this, &BaseSpawner::OnUnitDieHandler,
                       [this, life = engine::LifeRef<GameUnit>(unit)](GameUnit& dead) {
                         // Holds only for the life in which the unit was counted, so a handler
                         // left from an earlier life does nothing.
                         if (life) OnUnitDieHandler(dead);
                       });
}

void BaseSpawner::OnUnitDieHandler(GameUnit& unit) {
  unit.OnUnitDie.Remove(this, &BaseSpawner::OnUnitDieHandler);
  if (auto* enemy = AsEnemy(&unit)) OnEnemyDied.Raise(*enemy);
  --currentEnemyCount;
  ++totalUnitDied;
  // Compared for equality, so it is told once: with 3 planned, the third death raises the event
  // and a fourth would not. With 0 planned it is never raised, as the count is at least 1 here.
  if (Loop || totalUnitDied != TotalUnit()) return;
  allUnitInThisSpawnerDie = true;
  OnAllGameUnitDied.Raise(*this);
}

}  // namespace ZD
