/*
 * Lets enemies out wave after wave and sends each off to patrol. SpawnRun waits for room on the
 * map, then runs the waves in turn; SpawnWave paces one of them and calls Release for each enemy.
 * That builds it through Spawn and InitEnemyStats, which subclasses can replace, and only then
 * tells the listeners.
 */
#include "game/battle/spawners/campaign_enemy_spawner.h"

#include "engine/core/box_format.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<CampaignEnemySpawner> registered;

void CampaignEnemySpawner::WaveData::Fields(engine::FieldList& f) {
  f("Prefab", Prefab)("NumEnemies", NumEnemies)("Interval", Interval)("Delay", Delay)("EndDelay", EndDelay);
  f("StartOffset", StartOffset)("FinishOffset", FinishOffset)("Scale", Scale)("StartRotation", StartRotation);
}

void CampaignEnemySpawner::Fields(engine::FieldList& f) {
  OpeningSpawner::Fields(f);
  f("BeginPosition", BeginPosition)("EndPosition", EndPosition)("PatrolBox", PatrolBox);
  f("MaxEnemiesInMap", MaxEnemiesInMap)("HoldRegionRadius", HoldRegionRadius);
  f("MoveSpeedMultiplier", MoveSpeedMultiplier)("Data", Data);
}

engine::Routine CampaignEnemySpawner::SpawnRun() {
  while (currentEnemyCount >= MaxEnemiesInMap) co_await engine::Seconds(1);
  if (BeginDelay > 0) co_await engine::Seconds(BeginDelay);
  Begin();
  if (Data.empty()) co_return;
  for (size_t i = 0; i < Data.size(); ++i) co_await SpawnWave(Data[i]);
  End();
}

// The wave comes by value, since the routine outlives the call and needs its own copy. With Delay
// 1, Interval 2 and three enemies they are due at 1, 3 and 5 seconds, plus what Announce takes.
engine::Routine CampaignEnemySpawner::SpawnWave(WaveData wave) {
  co_await engine::Seconds(wave.Delay);
  for (int i = 0; i < wave.NumEnemies && wave.Prefab; ++i) {
    while (currentEnemyCount >= MaxEnemiesInMap) co_await engine::Seconds(wave.Interval);
    if (i > 0) co_await engine::Seconds(wave.Interval);
    co_await Announce();
    Release(wave);
  }
  co_await engine::Seconds(wave.EndDelay);
}

void CampaignEnemySpawner::Release(const WaveData& wave) {
  Enemy& enemy = Spawn(wave);
  // The factors are set before the event, so listeners meet a finished enemy.
  InitEnemyStats(enemy);
  OnGameUnitSpawned.Raise(enemy);
  Close();
}

Enemy& CampaignEnemySpawner::Spawn(const WaveData& wave) {
  const engine::Vec2 place = transform.Position();
  Enemy& enemy =
      Place(*wave.Prefab, engine::Vec2(place + BeginPosition + wave.StartOffset), wave.StartRotation, wave.Scale);
  enemy.HoldRegionRadius = HoldRegionRadius;
  Order(enemy, PatrolBox, engine::Vec2(place + EndPosition + wave.FinishOffset));
  SendHome(enemy);
  return enemy;
}

void CampaignEnemySpawner::InitEnemyStats(Enemy& enemy) { enemy.InitWithFactors({.MoveSpeed = MoveSpeedMultiplier}); }

}  // namespace ZD
