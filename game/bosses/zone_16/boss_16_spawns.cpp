#include "game/bosses/zone_16/boss_16_spawns.h"

#include <algorithm>
#include <utility>

#include "engine/core/box_format.h"
#include "engine/render/sorting.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<Boss16SpawnSkill> registered;
static const engine::Registered<ShieldSufferSpawner> registeredShield;

static constexpr float SLOTS_OPEN_AFTER = 5;  // seconds

void PostingSkill::Recruit::Fields(engine::FieldList& f) { f.Required("Prefab", Prefab)("Scale", Scale); }

void PostingSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("HoldRegionRadius", HoldRegionRadius)("MoveSpeedMultiplier", MoveSpeedMultiplier);
}

void PostingSkill::Play() {
  if (!actived && object.IsActiveInScene()) Run(_SpawnGround());
  actived = object.IsActiveInScene();
}

Enemy& PostingSkill::Post(const Recruit& recruit, const Orders& orders) const {
  Enemy& enemy = Utils::Spawn(*recruit.Prefab, transform.Position() + orders.start, orders.angle);
  enemy.transform.SetLocalScale(recruit.Scale);
  enemy.patrolType = PatrolType::RandomInBox;
  enemy.PatrolBox = orders.patrol;
  enemy.AutoReady = false;
  enemy.HoldRegionRadius = orders.holdRadius;
  enemy.Target = OwnerTarget();
  enemy.Ready();
  enemy.StartPosition = transform.Position() + orders.end;
  if (enemy.Mover) enemy.Mover->Go(enemy.StartPosition);
  InitEnemyStats(enemy);
  return enemy;
}

void PostingSkill::InitEnemyStats(Enemy& enemy) const {
  if (!enemy.stats) return;
  EnemyStats own = *enemy.stats;
  own.MoveSpeed *= MoveSpeedMultiplier;
  enemy.InitWithStats(own);
}

// --- Waves and slots

void Boss16SpawnSkill::Slot::Fields(engine::FieldList& f) {
  f("startSpawnPos", startSpawnPos)("endSpawnPos", endSpawnPos);
}

void Boss16SpawnSkill::Fields(engine::FieldList& f) {
  PostingSkill::Fields(f);
  f("maxEnemyInMap", maxEnemyInMap)("maxEnemyToSpawn", maxEnemyToSpawn)("spawnWaveDelay", spawnWaveDelay);
  f("BeginPosition", BeginPosition)("EndPosition", EndPosition)("PatrolBox", PatrolBox)("DataGround", DataGround);
  f("staticSlots", staticSlots)("DataCarrier", DataCarrier)("CarrierPatrolBox", CarrierPatrolBox);
  f("carrierHoldregionRadius", carrierHoldregionRadius)("thisSortingGroup", thisSortingGroup);
  f("StartSpawnCarrier", &Boss16SpawnSkill::StartSpawnCarrier);
}

engine::Box Boss16SpawnSkill::InWorld(const engine::Box& box) const {
  const engine::Vec2 here = transform.Position();
  return {box.min + here, box.max + here};
}

engine::Routine Boss16SpawnSkill::_SpawnGround() {
  for (;;) {
    co_await engine::NextFrame();
    if (!Owner->IsAlive()) co_return;
    if (currentEnemy > maxEnemyInMap || totalEnemySpawned > maxEnemyToSpawn) continue;
    const int begins = static_cast<int>(BeginPosition.size()) - (spawnAll ? 0 : 1);
    for (int j = 0; j < std::min(begins, static_cast<int>(EndPosition.size())); ++j)
      SpawnGround(BeginPosition[j], EndPosition[j]);
    co_await engine::Seconds(spawnWaveDelay);
  }
}

engine::Routine Boss16SpawnSkill::_SpawnOnCarrier() {
  co_await engine::Seconds(SLOTS_OPEN_AFTER);
  spawnAll = true;
  while (Owner->IsAlive()) {
    for (Slot& slot : staticSlots)
      if (!slot.currentEnemy || !slot.currentEnemy->IsAlive()) SpawnCarrier(slot);
    co_await engine::NextFrame();
  }
}

void Boss16SpawnSkill::SpawnGround(const engine::Vec3& start, const engine::Vec3& end) {
  Post(DataGround, {start, end, InWorld(PatrolBox), HoldRegionRadius}).OnDie.Add(this, &Boss16SpawnSkill::OnEnemyDie);
  ++currentEnemy;
  ++totalEnemySpawned;
}

void Boss16SpawnSkill::SpawnCarrier(Slot& slot) {
  slot.currentEnemy =
      Post(DataCarrier, {slot.startSpawnPos, slot.endSpawnPos, InWorld(CarrierPatrolBox), carrierHoldregionRadius});
  ChangeSortingOder(*slot.currentEnemy);
  ++totalEnemySpawned;
}

void Boss16SpawnSkill::ChangeSortingOder(GameUnit& unit) const {
  if (auto* group = unit.Get<engine::SortingGroup>(); group && thisSortingGroup)
    group->sorting = {thisSortingGroup->sorting.layer, thisSortingGroup->sorting.order + 1};
}

// --- The single one

void ShieldSufferSpawner::WaveData::Fields(engine::FieldList& f) {
  Recruit::Fields(f);
  f("Delay", Delay)("StartOffset", StartOffset)("FinishOffset", FinishOffset)("StartRotation", StartRotation);
}

void ShieldSufferSpawner::Fields(engine::FieldList& f) {
  PostingSkill::Fields(f);
  f.Required("Data", Data)("OnSpawnDone", OnSpawnDone);
}

void ShieldSufferSpawner::OnDisabled() {
  actived = false;
  StopRoutines();
}

engine::Routine ShieldSufferSpawner::_SpawnGround() {
  const WaveData wave = Data.at(0);
  co_await engine::Seconds(wave.Delay);
  Post(wave, {wave.StartOffset, wave.FinishOffset, Owner->PatrolBox, HoldRegionRadius, wave.StartRotation});
  OnSpawnDone.Raise();
}

}  // namespace ZD
