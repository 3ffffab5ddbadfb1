/*
 * Raises towers on a set of platforms, wave after wave. posIndexes holds the free platforms:
 * SpawnWave waits until there is one, opens it and lets Spawn take it off the list and put a tower
 * there. When the tower dies, LeaveWreck gives the platform back, at once or when the wreck is
 * gone.
 */
#include "game/battle/spawners/platform_spawners.h"

#include "engine/anim/animator.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/units/enemy.h"
#include "game/units/looks/remains.h"
#include "game/units/looks/sorting_order.h"

namespace ZD {

static const engine::Registered<TowerPlatform> registeredPlatform;
static const engine::Registered<SurvivalTowerSpawner> registeredSurvival;
static const engine::Registered<CampaignTowerSpawner> registeredCampaign;

void TowerPlatform::Fields(engine::FieldList& f) {
  f("UseAnimator", UseAnimator)("Anim", Anim)("OnOpen", OnOpen)("OnClose", OnClose)("TowerPosition", TowerPosition);
  f("OpenAnimTime", OpenAnimTime)("CloseAnimTime", CloseAnimTime);
  f("Open", &TowerPlatform::Open)("Close", &TowerPlatform::Close);
}

void TowerPlatform::Open() {
  // An animator must be set if UseAnimator is; the event is raised either way.
  if (UseAnimator) Anim->Trigger("Open");
  OnOpen.Raise();
}

void TowerPlatform::Close() {
  if (UseAnimator) Anim->Trigger("Close");
  OnClose.Raise();
}

void SurvivalTowerSpawner::TowerData::Fields(engine::FieldList& f) {
  f("Template", Template)("NumTowers", NumTowers)("Delay", Delay)("Interval", Interval)("Offset", Offset);
}

void SurvivalTowerSpawner::Fields(engine::FieldList& f) {
  BaseSpawner::Fields(f);
  f("ValuesRatio", ValuesRatio)("TowerSmokeTemplate", TowerSmokeTemplate)("TowerDiedTemplate", TowerDiedTemplate);
  f("TowerDiedOffset", TowerDiedOffset)("TowerDiedDestroyTime", TowerDiedDestroyTime);
  f("WaitWhilePositionsFull", WaitWhilePositionsFull)("SortingLayer", sorting.layer)("SortingOrder", sorting.order);
  f("Towers", Towers)("platforms", platforms);
}

void SurvivalTowerSpawner::OnCreated() {
  BaseSpawner::OnCreated();
  for (size_t i = 0; i < platforms.size(); ++i) posIndexes.push_back(i);
}

engine::Routine SurvivalTowerSpawner::SpawnRun() {
  if (BeginDelay > 0) co_await engine::Seconds(BeginDelay);
  Begin();
  if (Towers.empty()) co_return;
  for (const TowerData& row : Towers) co_await SpawnWave(row);
  End();
}

// The row comes by value, so the routine has its own copy through all its waits.
engine::Routine SurvivalTowerSpawner::SpawnWave(TowerData row) {
  co_await engine::Seconds(row.Delay);
  for (int i = 0; i < row.NumTowers; ++i) {
    while (posIndexes.empty()) co_await engine::Seconds(WaitWhilePositionsFull);
    // The platform found free is still free after this wait, because waves run one at a time and
    // Spawn alone takes platforms.
    if (i > 0) co_await engine::Seconds(row.Interval);
    // A row without a template still spends its delay and intervals, but opens nothing.
    if (!row.Template) continue;
    const size_t platform = Utils::Random(posIndexes);
    platforms[platform]->Open();
    co_await engine::Seconds(platforms[platform]->OpenAnimTime);
    Spawn(row, platform);
  }
}

void SurvivalTowerSpawner::Spawn(const TowerData& row, size_t platform) {
  std::erase(posIndexes, platform);
  const TowerPlatform& ground = *platforms[platform];
  const engine::Vec3 place = ground.transform.Position() + ground.TowerPosition + row.Offset;
  // Set out at half its size; the tween below lets it grow to full size in 0.2 seconds.
  Enemy& tower = Place(*row.Template, place, 0, {0.5f, 0.5f, 1});
  InitEnemyStats(tower);
  tower.Target = Target.Get();
  if (auto* remains = tower.Get<UnitEffect_Die>()) remains->singleEffect = nullptr;  // its wreck is the spawner's
  // Switched off so that the order set by Sort holds. The wreck lies one below the tower's order
  // and the smoke one above.
  if (auto* byDepth = tower.Get<DepthSorting>()) byDepth->SetEnabled(false);
  Sort(tower.object, 0);
  tower.OnDie.Add(this, [this, &tower, platform] { LeaveWreck(tower, platform); });
  engine::ScaleTo(tower.transform, 1, 0.2);
  OnGameUnitSpawned.Raise(tower);
  if (TowerSmokeTemplate) Sort(Utils::Spawn(*TowerSmokeTemplate, place), 1);
}

void SurvivalTowerSpawner::LeaveWreck(Enemy& tower, size_t platform) {
  // Without a wreck the platform is free as soon as the tower dies.
  if (!TowerDiedTemplate) return posIndexes.push_back(platform);
  TowerDieEffect& wreck = Utils::Spawn(*TowerDiedTemplate, tower.transform.Position());
  Sort(wreck.object, -1);
  wreck.TimeToDestroy = TowerDiedDestroyTime;
  // The wreck may outlast the spawner, so the reference is tested before the platform is given
  // back.
  wreck.OnDestroyCallback = [self = engine::Ref(this), platform](GameUnit*) {
    if (self) self->posIndexes.push_back(platform);
  };
  wreck.Show(tower);
}

void SurvivalTowerSpawner::Sort(engine::Object& thing, int above) const {
  if (engine::Sorting* place = SortingOf(thing)) *place = {sorting.layer, sorting.order + above};
}

float SurvivalTowerSpawner::GetIncreaseValue() const {
  // Grows with the square of the count: at a ValuesRatio of 50, 10 enemies give a factor of 3 and
  // 20 give 9. The ratio must not be zero.
  return static_cast<float>(enemyCount * enemyCount) / ValuesRatio + 1;
}

void SurvivalTowerSpawner::InitEnemyStats(Enemy& tower) {
  tower.InitWithFactors({.HP = GetIncreaseValue(), .BulletDamage = GetIncreaseValue()});
}

}  // namespace ZD
