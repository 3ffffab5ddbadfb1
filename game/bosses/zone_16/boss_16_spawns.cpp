/*
 * Posts the clock's soldiers from coroutines. Play may be called over and over, since a flag lets
 * the ground routine start once. In Boss16SpawnSkill that routine loops in capped waves, and
 * StartSpawnCarrier adds a second loop that keeps the slots manned and frees the last pair of
 * ground points. ShieldSufferSpawner posts one soldier after a delay, then raises OnSpawnDone.
 */
#include "game/bosses/zone_16/boss_16_spawns.h"

#include <algorithm>

#include "engine/core/box_format.h"
#include "engine/render/sorting.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<Boss16SpawnSkill> registered;
static const engine::Registered<ShieldSufferSpawner> registeredShield;

static constexpr float SLOTS_OPEN_AFTER = 5;  // seconds

// A call while the object is switched off starts nothing and clears the flag, so the next call
// with it on can begin.
void ClockSpawnSkill::Play() {
  if (!actived && object.IsActiveInScene()) Run(_SpawnGround());
  actived = object.IsActiveInScene();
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

engine::Routine Boss16SpawnSkill::_SpawnGround() {
  for (;;) {
    co_await engine::NextFrame();
    if (!Owner->IsAlive()) co_return;
    // Retries from the frame's wait at the top, so a full map does not spin. Soldiers in slots
    // count towards totalEnemySpawned but not currentEnemy.
    if (currentEnemy > maxEnemyInMap || totalEnemySpawned > maxEnemyToSpawn) continue;
    // Signed, so an empty list gives -1 and no pass. Five pairs give four soldiers a wave, and
    // five once spawnAll is set.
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
    // Neither limit is checked here: a slot is refilled even when the ground waves have stopped.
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
  ChangeSortingOder(*slot.currentEnemy, thisSortingGroup.Get());
  ++totalEnemySpawned;
}

// --- The single one

void ShieldSufferSpawner::Fields(engine::FieldList& f) {
  PostingSkill::Fields(f);
  f.Required("Data", Data)("OnSpawnDone", OnSpawnDone);
}

// Also drops a soldier whose delay is still running; the cleared flag lets the next Play post a
// new one.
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
