#include "game/battle/spawners/point_spawners.h"

#include <algorithm>
#include <numeric>

#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Seconds;

static const engine::Registered<MultiStartPosSpawner> registeredStarts;
static const engine::Registered<MultiPointSpawnAndEndSpawn> registeredPairs;

void MultiStartPosSpawner::Fields(engine::FieldList& f) {
  CampaignEnemySpawner::Fields(f);
  f("listBeginPos", listBeginPos)("SpawnTogether", SpawnTogether)("RandomEachTime", RandomEachTime);
  f("randomInterval", randomInterval)("minInterval", minInterval)("maxInterval", maxInterval);
}

engine::Routine MultiStartPosSpawner::SpawnWave(WaveData wave) {
  co_await Seconds(wave.Delay);
  int remaining = listBeginPos.empty() ? 0 : wave.NumEnemies;
  for (size_t step = 0; remaining > 0; ++step) {
    const float interval = randomInterval ? engine::RandomFloat(minInterval, maxInterval) : wave.Interval;
    while (currentEnemyCount >= MaxEnemiesInMap) co_await Seconds(interval);
    if (!wave.Prefab) break;
    co_await Announce();
    for (size_t point : PointsOfStep(step, remaining)) {
      SpawnAt(wave, point);
      --remaining;
    }
    co_await Seconds(interval);
  }
  AfterLastStep();
  co_await Seconds(wave.EndDelay);
}

std::vector<size_t> MultiStartPosSpawner::PointsOfStep(size_t step, int remaining) const {
  if (!SpawnTogether) return {step % listBeginPos.size()};
  std::vector<size_t> points(RandomEachTime ? listBeginPos.size() : PointsTogether(remaining));
  std::iota(points.begin(), points.end(), 0);
  if (RandomEachTime)
    for (const size_t kept = engine::RandomInt(1, int(points.size())); points.size() > kept;)
      points.erase(points.begin() + engine::RandomInt(0, int(points.size())));
  return points;
}

void MultiStartPosSpawner::SpawnAt(WaveData wave, size_t point) {
  wave.StartOffset += listBeginPos[point] - BeginPosition;
  wave.FinishOffset += EndOf(point) - EndPosition;
  Release(wave);
}

// --- With an end for each point

void MultiPointSpawnAndEndSpawn::Fields(engine::FieldList& f) {
  MultiStartPosSpawner::Fields(f);
  f("listEndPos", listEndPos)("canDespawn", canDespawn)("timeDespawnWhenActive", timeDespawnWhenActive);
  f("turnOffColliderWhenStart", turnOffColliderWhenStart);
}

void MultiPointSpawnAndEndSpawn::OnStarted() {
  MultiStartPosSpawner::OnStarted();
  if (!turnOffColliderWhenStart) SetBlocking(true);
}

size_t MultiPointSpawnAndEndSpawn::PointsTogether(int remaining) const {
  return std::min<size_t>(listBeginPos.size(), remaining);
}

void MultiPointSpawnAndEndSpawn::AfterLastStep() { Open(); }

void MultiPointSpawnAndEndSpawn::End() {
  if (canDespawn) Run(IEDespawn());
  MultiStartPosSpawner::End();
}

engine::Routine MultiPointSpawnAndEndSpawn::IEDespawn() {
  co_await Seconds(timeDespawnWhenActive);
  Utils::Despawn(object);
}

}  // namespace ZD
