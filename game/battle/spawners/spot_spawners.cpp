/*
 * Puts units on fixed spots: a tower that is replaced after it falls, or a set of spots filled one
 * unit at a time. SpotSpawner::SpawnRun sets the pace for both and asks the subclass through
 * IsFull whether there is room and through Bring for one unit. Bring uses Stand, which creates and
 * counts the unit, then Tell, which raises the events. A death comes back through
 * OnUnitDieHandler, which empties the spot and so lets a waiting run go on.
 */
#include "game/battle/spawners/spot_spawners.h"

#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/looks/spawn_fx_actions.h"
#include "game/enemy/zones/sensor_detect_player.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"
#include "game/units/unit_kind.h"

namespace ZD {

using engine::Seconds;

static const engine::Registered<CampaignTowerSpawner2> registeredTower2;
static const engine::Registered<CampainTowerSpawner3> registeredTower3;
static const engine::Registered<CampaignUnitSpawner> registeredUnits;

// --- What all share

void SpotSpawner::UnitData::Fields(engine::FieldList& f) {
  f("Prefab", Prefab)("Num", Num)("Delay", Delay)("Interval", Interval);
  f("Scale", Scale)("Rotation", Rotation)("Offset", Offset);
}

void SpotSpawner::SpotFields(engine::FieldList& f) {
  f("Parent", Parent)("WaitWhilePositionsFull", WaitWhilePositionsFull)("UseSortingGroup", UseSortingGroup);
  f("SortingLayer", sorting.layer)("SortingOrder", sorting.order);
  f("UseShowAnimation", UseShowAnimation)("OnUnitSpawned", OnUnitSpawned);
}

// Room is awaited before the Interval, so the pause starts only once a spot is free. With Delay 1,
// Interval 3 and spots enough, units are due 1, 4 and 7 seconds after the beginning, announcements
// aside. The loop keeps references into records across its waits, so records must not change
// meanwhile.
engine::Routine SpotSpawner::SpawnRun() {
  if (BeginDelay > 0) co_await Seconds(BeginDelay);
  Begin();
  if (records.empty()) co_return;
  for (const UnitData& data : records) {
    co_await Seconds(data.Delay);
    for (int i = 0; i < data.Num && data.Prefab; ++i) {
      while (IsFull()) co_await Seconds(WaitWhilePositionsFull);
      if (i > 0) co_await Seconds(data.Interval);
      co_await Bring(data);
    }
  }
  End();
}

// Counts the unit and watches for its death before it returns, so listeners called later by Tell
// find it already counted.
GameUnit& SpotSpawner::Stand(const UnitData& data, const engine::Vec3& spot) {
  GameUnit& unit = Utils::Spawn(*data.Prefab, transform.Position() + spot + data.Offset, data.Rotation, Parent.Get());
  unit.transform.SetLocalScale(UseShowAnimation ? engine::Vec3{0.001f, 0.001f, 0} : data.Scale);
  if (UseShowAnimation) engine::ScaleTo(unit.transform, {1, 1, 1}, showTime).Ease(engine::EEase::OutBack);
  ++enemyCount;
  CountDeathOf(unit);
  if (unit.object.sortingGroup) Sort(*unit.object.sortingGroup);
  return unit;
}

void SpotSpawner::Sort(engine::SortingGroup& group) const {
  if (UseSortingGroup) group.sorting = sorting;
}

void SpotSpawner::Tell(GameUnit& unit) {
  if (!AsEnemy(&unit)) return OnUnitSpawned.Raise(unit);
  OnGameUnitSpawned.Raise(unit);
  unit.Target = Target.Get();
}

// --- Towers

void TowerSpawner::Fields(engine::FieldList& f) {
  OpeningSpawner::Fields(f);
  SpotFields(f);
  f("Towers", records)("Position", Position)("ShowAnimationTime", showTime);
  f("towerDestroyedPrefab", towerDestroyedPrefab);
}

void TowerSpawner::ClearWreck() { Utils::Despawn(towerDestroyed.Get()); }

engine::Routine TowerSpawner::Bring(UnitData data) {
  ClearWreck();
  co_await Announce();
  tower = Stand(data, Position);
  if (auto* remains = tower->Get<FXObjectDie>()) remains->FxPrefab = nullptr;  // its wreck is the spawner's
  Tell(*tower);
  Close();
}

void TowerSpawner::OnUnitDieHandler(GameUnit& unit) {
  SpotSpawner::OnUnitDieHandler(unit);
  tower = nullptr;
  if (towerDestroyedPrefab)
    towerDestroyed = Utils::Spawn(*towerDestroyedPrefab, unit.transform.Position() + offsetFx, 0, Parent.Get());
}

void CampainTowerSpawner3::OnUnitDieHandler(GameUnit& unit) {
  TowerSpawner::OnUnitDieHandler(unit);
  // Raised last, when the spot is free again and the wreck, if there is one, stands.
  OnGameUnitDied.Raise(unit);
}

void CampaignTowerSpawner2::Fields(engine::FieldList& f) {
  TowerSpawner::Fields(f);
  f("detectObj", detectObj)("blockCollider", blockCollider)("sortingGroup", sortingGroup)("offsetFx", offsetFx);
  f("UseSortingGroupTower", UseSortingGroupTower)("SortingLayerTower", towerSorting.layer);
  f("SortingOrderTower", towerSorting.order)("OnAllGameUnitDie", OnAllGameUnitDie);
}

void CampaignTowerSpawner2::OnStarted() {
  TowerSpawner::OnStarted();
  OnAllGameUnitDied.Add(this, [this](BaseSpawner&) { OnAllGameUnitDie.Raise(); });
  if (!sortingGroup) return;
  sortingGroup->SetEnabled(UseSortingGroup);
  if (UseSortingGroup) sortingGroup->sorting.layer = sorting.layer;
}

void CampaignTowerSpawner2::OnDisabled() {
  TowerSpawner::OnDisabled();
  // Switching off can fall in the middle of Bring, while the collider is up; without this the spot
  // might stay blocked.
  if (blockCollider) blockCollider->SetEnabled(false);
}

// The wreck goes first, then the collider comes up only when nobody is detected, so it doesn't
// close on the vehicle. It stays up through the announcement inside TowerSpawner::Bring.
engine::Routine CampaignTowerSpawner2::Bring(UnitData data) {
  ClearWreck();
  while (detectObj && detectObj->detected) co_await Seconds(0.2);
  if (blockCollider) blockCollider->SetEnabled(true);
  co_await TowerSpawner::Bring(data);
  if (blockCollider) blockCollider->SetEnabled(false);
}

void CampaignTowerSpawner2::Sort(engine::SortingGroup& group) const {
  TowerSpawner::Sort(group);
  if (UseSortingGroupTower) group.sorting = towerSorting;
}

// --- Several spots

void CampaignUnitSpawner::Fields(engine::FieldList& f) {
  BaseSpawner::Fields(f);
  SpotFields(f);
  f("Units", records)("Positions", Positions)("UseRandomPositions", UseRandomPositions)("AnimationTime", showTime);
}

// standing is shorter than Positions until the first unit comes, and a spot beyond its end counts
// as free.
std::vector<size_t> CampaignUnitSpawner::FreeSpots() const {
  std::vector<size_t> spots;
  for (size_t i = 0; i < Positions.size(); ++i)
    if (i >= standing.size() || !standing[i]) spots.push_back(i);
  return spots;
}

engine::Routine CampaignUnitSpawner::Bring(UnitData data) {
  const std::vector<size_t> spots = FreeSpots();
  // spots isn't empty here, because SpawnRun has seen room and standing is filled only in this
  // method. In order, the lowest free one is used: with 0 and 2 of four taken, that is 1.
  const size_t spot = spots.at(UseRandomPositions ? engine::RandomInt(0, int(spots.size())) : 0);
  if (!UseRandomPositions) co_await Announce();
  standing.resize(Positions.size());
  standing[spot] = Stand(data, Positions[spot]);
  Tell(*standing[spot]);
}

void CampaignUnitSpawner::OnUnitDieHandler(GameUnit& unit) {
  SpotSpawner::OnUnitDieHandler(unit);
  // The entry is emptied and not erased, since its index is its spot.
  for (auto& one : standing)
    if (one == &unit) one = nullptr;
}

}  // namespace ZD
