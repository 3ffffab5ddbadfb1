/*
 * Three campaign spawners that reuse the waves of CampaignEnemySpawner and change a step of them.
 * Two hook into the making of an enemy, after the base has done its part, to set how it is drawn;
 * one of these also refuses to start without a living carrier. The third answers Go with an extra
 * enemy that swells and shrinks on its way to the landing place.
 */
#include "game/battle/spawners/campaign_spawners.h"

#include "engine/core/box_format.h"
#include "engine/time/tween.h"
#include "game/units/enemy.h"
#include "game/units/looks/drop_sorting.h"

namespace ZD {

static const engine::Registered<CampaignEnemySpawnerHighLayer> registeredHighLayer;
static const engine::Registered<CampaignMovementEnemySpawner> registeredMovement;
static const engine::Registered<CampainPlaneSpawner> registeredPlane;

// --- Where the spawner is drawn

void CampaignEnemySpawnerHighLayer::Fields(engine::FieldList& f) {
  CampaignEnemySpawner::Fields(f);
  f.Required("sortingGroup", sortingGroup);
  f("UseSortingOrderController", UseSortingOrderController);
}

Enemy& CampaignEnemySpawnerHighLayer::Spawn(const WaveData& wave) {
  Enemy& enemy = CampaignEnemySpawner::Spawn(wave);
  if (UseSortingOrderController) SortLike(enemy, *sortingGroup);
  return enemy;
}

// --- Out in one jump

void CampaignMovementEnemySpawner::Fields(engine::FieldList& f) {
  CampaignEnemySpawner::Fields(f);
  f("PatrolRange", PatrolRange)("jumpTime", jumpTime)("jumpScale", jumpScale);
}

void CampaignMovementEnemySpawner::Go() {
  Restart();
  OnStart.Raise();
  // This enemy comes on top of the waves, and MaxEnemiesInMap is not asked here.
  if (!Data.empty() && Data[0].Prefab) SingleSpawn(Data[0]);
}

void CampaignMovementEnemySpawner::SingleSpawn(const WaveData& wave) {
  const engine::Vec2 place = transform.Position(), landing = place + BeginPosition;
  Enemy& enemy = Place(*wave.Prefab, place, wave.StartRotation, wave.Scale);
  enemy.patrolType = PatrolType::RandomInBox;
  // PatrolRange is the full width: 4 around a landing at (3, 3) gives a box from (1, 1) to (5, 5).
  const engine::Vec2 half{PatrolRange / 2, PatrolRange / 2};
  enemy.PatrolBox = {landing - half, landing + half};
  enemy.HoldRegionRadius = HoldRegionRadius;
  // Two loops of half the time each bring the size back just as the move ends: with jumpTime 1,
  // 0.5 seconds up and 0.5 down.
  engine::ScaleTo(enemy.transform, jumpScale, jumpTime / 2)
      .Ease(engine::EEase::Linear)
      .Loop(2, engine::ELoop::BackAndForth);
  engine::MoveTo(enemy.transform, landing, jumpTime).Ease(engine::EEase::InQuad);
  InitEnemyStats(enemy);
  OnGameUnitSpawned.Raise(enemy);
}

// --- Out of a carrier

void CampainPlaneSpawner::Fields(engine::FieldList& f) {
  CampaignEnemySpawner::Fields(f);
  f("thisSortingGroup", thisSortingGroup)("timeReturnOder", timeReturnOder);
  f("controllUnitSortingOder", controllUnitSortingOder);
}

void CampainPlaneSpawner::Go() {
  const Enemy* carrier = Get<Enemy>();
  // The carrier is looked up at Go; if it is missing or dead, nothing starts.
  if (carrier && carrier->IsAlive()) CampaignEnemySpawner::Go();
}

void CampainPlaneSpawner::InitEnemyStats(Enemy& enemy) {
  CampaignEnemySpawner::InitEnemyStats(enemy);
  auto* sorting = enemy.Get<SpawnedEnemySortingOderController>();
  if (!controllUnitSortingOder || !sorting || !thisSortingGroup) return;
  sorting->timeReturnOder = timeReturnOder;
  sorting->StartReturnCoroutine(*thisSortingGroup);
}

}  // namespace ZD
