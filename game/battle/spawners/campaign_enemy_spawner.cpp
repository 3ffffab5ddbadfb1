#include "game/battle/spawners/campaign_enemy_spawner.h"

#include "engine/anim/animator.h"
#include "engine/core/box_format.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<CampaignEnemySpawner> registered;

void CampaignEnemySpawner::WaveData::Fields(engine::FieldList& f) {
  f("Prefab", Prefab)("NumEnemies", NumEnemies)("Interval", Interval)("Delay", Delay)("EndDelay", EndDelay);
  f("StartOffset", StartOffset)("FinishOffset", FinishOffset)("Scale", Scale)("StartRotation", StartRotation);
}

void CampaignEnemySpawner::Fields(engine::FieldList& f) {
  BaseSpawner::Fields(f);
  f("BeginPosition", BeginPosition)("EndPosition", EndPosition)("PatrolBox", PatrolBox);
  f("MaxEnemiesInMap", MaxEnemiesInMap)("HoldRegionRadius", HoldRegionRadius);
  f("MoveSpeedMultiplier", MoveSpeedMultiplier)("Data", Data)("HideColliderAfterSpawning", HideColliderAfterSpawning);
  f("anim", anim)("openAnim", openAnim)("goAnim", goAnim)("spawnOnOpenning", spawnOnOpenning);
  f("openAnimTime", openAnimTime);
}

int CampaignEnemySpawner::TotalUnit() const {
  int total = 0;
  if (!Loop)
    for (const WaveData& wave : Data)
      if (wave.Prefab) total += wave.NumEnemies;
  return total;
}

engine::Routine CampaignEnemySpawner::SpawnRun() {
  while (currentEnemyCount >= MaxEnemiesInMap) co_await engine::Seconds(1);
  if (BeginDelay > 0) co_await engine::Seconds(BeginDelay);
  Begin();
  if (Data.empty()) co_return;
  for (size_t i = 0; i < Data.size(); ++i) co_await SpawnWave(Data[i]);
  End();
}

engine::Routine CampaignEnemySpawner::SpawnWave(WaveData wave) {
  co_await engine::Seconds(wave.Delay);
  for (int i = 0; i < wave.NumEnemies && wave.Prefab; ++i) {
    while (currentEnemyCount >= MaxEnemiesInMap) co_await engine::Seconds(wave.Interval);
    if (i > 0) co_await engine::Seconds(wave.Interval);
    OnGameUnitBeforeSpawned.Raise();
    if (float delay = Open(); delay > 0) co_await engine::Seconds(delay);
    Release(wave);
  }
  co_await engine::Seconds(wave.EndDelay);
}

void CampaignEnemySpawner::Release(const WaveData& wave) {
  Enemy& enemy = Spawn(wave);
  InitEnemyStats(enemy);
  OnGameUnitSpawned.Raise(enemy);
  if (anim && HideColliderAfterSpawning) SetBlocking(false);
}

float CampaignEnemySpawner::Open() {
  if (!anim) return DelayForSpawnAnim;
  if (HideColliderAfterSpawning) SetBlocking(true);
  bool opens = isFirstTime && spawnOnOpenning;
  isFirstTime = false;
  anim->Trigger(opens ? openAnim : goAnim);
  return opens ? openAnimTime : DelayForSpawnAnim;
}

Enemy& CampaignEnemySpawner::Spawn(const WaveData& wave) {
  ++enemyCount;
  ++currentEnemyCount;
  engine::Vec2 place = transform.Position();
  Enemy& enemy = Utils::Spawn(*wave.Prefab, place + BeginPosition + wave.StartOffset, wave.StartRotation);
  enemy.transform.SetLocalScale(wave.Scale);
  enemy.patrolType = PatrolType::RandomInBox;
  enemy.PatrolBox = PatrolBox;
  enemy.AutoReady = false;
  enemy.HoldRegionRadius = HoldRegionRadius;
  enemy.Target = Target.Get();
  enemy.Ready();
  enemy.StartPosition = engine::Vec2(place + EndPosition + wave.FinishOffset);
  if (enemy.Mover) enemy.Mover->Go(enemy.StartPosition);
  enemy.OnUnitDie.Add(this, &CampaignEnemySpawner::OnUnitDieHandler);
  return enemy;
}

void CampaignEnemySpawner::InitEnemyStats(Enemy& enemy) {
  if (!enemy.stats) return;
  EnemyStats own = *enemy.stats;
  own.MoveSpeed *= MoveSpeedMultiplier;
  enemy.InitWithStats(own);
}

}  // namespace ZD
