/*
 * Sends ranks of beasts across the map, all in one direction. SpawnRun draws the number of ranks
 * and starts one SpawnWave for each column of a rank without waiting for it, so the beasts of a
 * rank come out unevenly. SpawnWave decides by chance whether its place is taken and in which row,
 * and Spawn places the beast and sends it off.
 */
#include "game/battle/spawners/herd_spawner.h"

#include "engine/time/random.h"
#include "game/units/base_mover.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Seconds;
using engine::Vec2;

static const engine::Registered<HerdSpawner> registered;

template <>
int HerdSpawner::Chancy<int>::Draw() const {
  return isRandom ? engine::RandomInt(min, max) : fixed;
}

template <>
float HerdSpawner::Chancy<float>::Draw() const {
  return isRandom ? engine::RandomFloat(min, max) : fixed;
}

void HerdSpawner::Fields(engine::FieldList& f) {
  BaseSpawner::Fields(f);
  f.Required("Prefab", Prefab);
  f("EndPosition", EndPosition)("RangeX", RangeX)("RangeY", RangeY)("SpacingX", SpacingX)("SpacingY", SpacingY);
  f("UseRandomNumberOfWave", ranks.isRandom)("NumberOfWave", ranks.fixed);
  f("MinNumberOfWave", ranks.min)("MaxNumberOfWave", ranks.max);
  f("UseRandomIntervalBetweenWave", interval.isRandom)("IntervalBetweenWave", interval.fixed);
  f("MinIntervalBetweenWave", interval.min)("MaxIntervalBetweenWave", interval.max);
  f("UseRandomDelaySpawnEnemy", delay.isRandom)("DelaySpawnEnemy", delay.fixed);
  f("MinDelaySpawnEnemy", delay.min)("MaxDelaySpawnEnemy", delay.max);
  f("UseRandomRateSpwanEnemyInWave", rate.isRandom)("RateSpawnInWave", rate.fixed);
  f("MinRateSpawnInWave", rate.min)("MaxRateSpawInWave", rate.max);
}

// Columns count upward, or to the right for a run along the map.
static Vec2 Across(Vec2 run) {
  // The run turned by a right angle, with y kept positive: a run to (1, 1) gives about (-0.71,
  // 0.71).
  if (run.x != 0) return Vec2{-run.y / run.x, 1}.Normalized();
  // Without any run the result is zero, and all columns fall on one spot.
  return {run.y != 0 ? 1.0f : 0, 0};
}

engine::Routine HerdSpawner::SpawnRun() {
  const Vec2 originPos = transform.Position();
  dirOfHerd = Vec2(EndPosition).Normalized();
  co_await engine::Until([] { return !BattleTargets::Current().Truce; });
  if (BeginDelay > 0) co_await Seconds(BeginDelay);
  for (int left = ranks.Draw(); left > 0; --left) {
    // Columns lie around the middle: with RangeX 5 and SpacingX 0.5 they stand from -1 to 1. An
    // even number has one more on the negative side.
    for (int i = 0; i < RangeX; ++i) Run(SpawnWave(originPos + Across(dirOfHerd) * (SpacingX * float(i - RangeX / 2))));
    co_await Seconds(interval.Draw());
  }
}

engine::Routine HerdSpawner::SpawnWave(Vec2 column) {
  co_await Seconds(delay.Draw());
  // At a rate of 0.7 about three places in ten stay empty.
  if (const float chance = rate.Draw(); chance < engine::RandomFloat(0, 1)) co_return;
  const int row = engine::RandomInt(0, RangeY) - RangeY / 2;
  OnGameUnitSpawned.Raise(Spawn(column + dirOfHerd * (SpacingY * float(row))));
}

Enemy& HerdSpawner::Spawn(const engine::Vec3& spawnPos) {
  Enemy& enemy = Place(*Prefab, spawnPos);
  // The goal is counted from the beast's own place, so they run side by side and do not meet at
  // one point.
  if (enemy.Mover) enemy.Mover->Go(Vec2(spawnPos + EndPosition));
  return enemy;
}

}  // namespace ZD
