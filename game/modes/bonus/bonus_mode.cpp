/*
 * Ties the spawners' events to two counters and a countdown. A spawn raises enemiesSpawned, tells
 * the listeners and then offers the new count to the late spawners' thresholds; a death raises
 * enemiesKilled. Go wakes the spawners before it starts them, so a level without AutoStart lets
 * them sleep until someone calls it.
 */
#include "game/modes/bonus/bonus_mode.h"

#include "engine/core/world.h"
#include "game/enemy/kinds/critters.h"
#include "game/modes/survival/survival_spawner.h"

namespace ZD {

static const engine::Registered<BonusMode> registered;

void BonusMode::ActiveByNumEnemiesData::Fields(engine::FieldList& f) {
  f("NumEnemies", NumEnemies)("SpawnerToActive", SpawnerToActive);
}

void BonusMode::Fields(engine::FieldList& f) {
  f("AutoStart", AutoStart)("Spawners", Spawners)("ActiveByNumEnemies", ActiveByNumEnemies)("timeCounter", timeCounter);
  f("Go", &BonusMode::Go)("InitTimeCounter", &BonusMode::InitTimeCounter);
  f("LoadNormalSpawners", &BonusMode::LoadNormalSpawners);
}

void BonusMode::OnCreated() {
  Instance = this;
  Messages::CritterHit.Listen(this, &BonusMode::KilledEnemy);
  // Late spawners are only kept from looping here: what they let out counts only if they stand in
  // Spawners too.
  for (const ActiveByNumEnemiesData& later : ActiveByNumEnemies)
    if (later.SpawnerToActive) later.SpawnerToActive->Loop = false;
  for (const auto& spawner : Spawners)
    if (spawner) Watch(*spawner);
}

void BonusMode::Watch(BonusLevelSpawner& spawner) {
  spawner.Loop = false;
  spawner.OnGameUnitSpawned.Add(this, &BonusMode::CountSpawned);
  spawner.OnEnemyDied.Add(this, &BonusMode::CountKilled);
}

void BonusMode::LoadNormalSpawners() {
  // The old list tells which spawners are hooked up already, so that Watch doesn't add the same
  // handlers twice.
  const auto watched = std::exchange(Spawners, {});
  for (BonusLevelSpawner* spawner : object.world.FindAll<BonusLevelSpawner>()) {
    spawner->Loop = false;
    if (spawner->IsSpecial) continue;
    Spawners.emplace_back(spawner);
    if (std::ranges::find(watched, Spawners.back()) == watched.end()) Watch(*spawner);
  }
}

void BonusMode::OnStarted() {
  if (AutoStart) return Go();
  for (const auto& spawner : Spawners)
    if (spawner) spawner->object.SetActive(false);
}

void BonusMode::Go() {
  for (const auto& spawner : Spawners) {
    if (!spawner) continue;
    spawner->object.SetActive(true);
    spawner->Go();
  }
  Run(CountDown());
}

engine::Routine BonusMode::CountDown() {
  while (timeCounter > 0) {
    // Lowered before it is told: from 3 the listeners hear 2, 1 and 0, the first at once. From 0
    // they hear nothing.
    WaveBonusUpdate.Raise(--timeCounter);
    co_await engine::Seconds(1);
  }
}

void BonusMode::CountSpawned() {
  OnNumEnemiesSpawned.Raise(*this, ++enemiesSpawned);
  for (ActiveByNumEnemiesData& later : ActiveByNumEnemies) later.OnEnemiesSpawned(enemiesSpawned);
}

void BonusMode::ActiveByNumEnemiesData::OnEnemiesSpawned(int64_t count) {
  // isDone is touched only once the count is reached. With NumEnemies 3, the counts 1 and 2 stop
  // at the first test, 3 starts the spawner, and 4 finds isDone set.
  if (count >= NumEnemies && !std::exchange(isDone, true) && SpawnerToActive) SpawnerToActive->Go();
}

}  // namespace ZD
