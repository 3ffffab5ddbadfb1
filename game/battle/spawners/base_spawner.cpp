#include "game/battle/spawners/base_spawner.h"

#include "engine/core/box_format.h"
#include "engine/core/log.h"
#include "engine/physics/collider.h"
#include "game/battle/maps/path_blocks.h"
#include "game/units/enemy.h"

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

void BaseSpawner::OnStarted() {
  BaseActivator::OnStarted();
  if (!Target) Target = Vehicle();
  hasStarted = true;
  if (!isActive) Block(false);
  for (const auto& spawner : start.spawners)
    if (start.action == StartAction::ByAllUnitsInSpawnersDie && spawner && spawner->Loop)
      engine::Log(engine::ELog::Error, spawner->object.Path() + " is Loop!!!");
  start.activators.assign(start.spawners.begin(), start.spawners.end());
  if (start.action != StartAction::ByEndActivators) start.Watch(*this, Target, [this] { Go(); });
}

void BaseSpawner::OnEnabled() {
  if (hasStarted && start.action == StartAction::Auto) Go();
}

void BaseSpawner::OnDisabled() {
  isActive = false;
  StopRoutines();
}

void BaseSpawner::OnOwnerDieHandler(GameUnit& /*owner*/) { start.Forget(); }

void BaseSpawner::Go() {
  if (isActive) return;
  Block(true);
  object.SetActive(true);
  if (isActive) return;  // that was all it waited for
  OnStart.Raise();
  isActive = true;
  Restart();
}

void BaseSpawner::Block(bool on) {
  if (DisableColliderWhenHidden) SetBlocking(on);
}

void BaseSpawner::SetBlocking(bool on) {
  if (!PathFindingCollider) return;
  PathFindingCollider->SetEnabled(on);
  UpdatePaths(PathFindingCollider->Bounds());
}

// --- Its runs

void BaseSpawner::Restart() {
  spawnRunHandle.Stop();
  spawnRunHandle = Run(SpawnRun());
}

engine::Routine BaseSpawner::SpawnRun() { co_await engine::NextFrame(); }

void BaseSpawner::End() {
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

engine::Routine BaseSpawner::EndLater() {
  co_await engine::Seconds(EndDelay);
  spawnEnd = true;
  OnEndWave.Raise();
  Restart();
}

void BaseSpawner::OnUnitDieHandler(GameUnit& unit) {
  unit.OnUnitDie.Remove(this, &BaseSpawner::OnUnitDieHandler);
  if (auto* enemy = dynamic_cast<Enemy*>(&unit)) OnEnemyDied.Raise(*enemy);
  --currentEnemyCount;
  ++totalUnitDied;
  if (Loop || totalUnitDied != TotalUnit()) return;
  allUnitInThisSpawnerDie = true;
  OnAllGameUnitDied.Raise(*this);
}

}  // namespace ZD
