/*
 * Brings soldiers and zombies into play through spawners that ride along with the vehicle and
 * despawn when it falls. A soldier's spawner runs two routines side by side, one that throws him
 * and one that ends his time, and holds on to him until then. A zombie spawner raises its number
 * and is done.
 */
#include "game/vehicle/allies/ally_spawners.h"

#include <algorithm>

#include "engine/time/random.h"
#include "game/battle/pickups/rewards_in_game.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/units/battle_targets.h"
#include "game/vehicle/allies/ally_soldier.h"

namespace ZD {

using engine::Vec2;

Table<DataEnemyFilter> Tables::dataEnemyFilter("DataEnemyFilter");

static const engine::Registered<SpawnAllyFollowPlayer> registeredSoldiers;
static const engine::Registered<SpawnZombieAlly> registeredZombies;

void DataEnemyFilter::Fields(engine::FieldList& f) { f("lstEnemyWater", lstEnemyWater); }
bool DataEnemyFilter::CheckWater(int idEnemy) const { return std::ranges::count(lstEnemyWater, idEnemy) > 0; }

void AllySpawner::Fields(engine::FieldList& f) { f("effectHit", effectHit); }

void AllySpawner::OnFrame() {
  const auto& vehicle = BattleTargets::Current().Vehicle;
  // With no vehicle at all it stays where it is and lives on.
  if (vehicle) vehicle->IsAlive() ? transform.SetPosition(vehicle->transform.Position()) : Utils::Despawn(object);
}

// --- Soldiers

void SpawnAllyFollowPlayer::Fields(engine::FieldList& f) {
  AllySpawner::Fields(f);
  f.Required("allyPrefab", allyPrefab).Required("allyPrefabWater", allyPrefabWater);
  f.Required("spawnerPos", spawnerPos).Required("fakeAlly", fakeAlly);
  arc.ListIn(f);
}

void SpawnAllyFollowPlayer::Init(float damage, float seconds) {
  Run(ThrowAlly(damage));
  // Counts from the throw, not the landing: of 5 s, a flight of half a second leaves him 4.5 on
  // the ground.
  Run(EndAfter(seconds));
}

engine::Routine SpawnAllyFollowPlayer::ThrowAlly(float damage) {
  const Vec2 here = transform.Position();
  // Settled before the flight, so a moving vehicle doesn't shift the landing. With spawnerPos 3
  // away it is anywhere within 3.
  const Vec2 end = here + engine::RandomInCircle((Vec2(spawnerPos->transform.Position()) - here).Length());
  flying = Utils::Spawn(*fakeAlly, here);
  co_await arc.Move(flying->transform, here, end);
  Utils::Despawn(flying.Get());
  tmpAllyCache = Utils::Spawn(*(PickupRange::IsOnWater() ? allyPrefabWater : allyPrefab), end);
  // Without this call he would stand idle, since SetTarget is what sets him going.
  if (BattleTargets::Current().Vehicle) tmpAllyCache->SetTarget(BattleTargets::Current().Vehicle->object);
  tmpAllyCache->InitData(damage);
  if (PickupRange::IsOnWater()) PlayHitEffect(effectHit, end);
}

engine::Routine SpawnAllyFollowPlayer::EndAfter(float seconds) {
  co_await engine::Seconds(seconds);
  // There is no soldier yet if the time runs out during the flight.
  if (tmpAllyCache) tmpAllyCache->Hide();
  Utils::Despawn(object);
}

// Without it nobody would call him back.
void SpawnAllyFollowPlayer::OnDisabled() {
  Utils::Despawn(flying.Get());
  // Not Hide, so he goes without the puff when the vehicle falls.
  if (tmpAllyCache) tmpAllyCache->Despawn();
}

// --- Zombies

void SpawnZombieAlly::Fields(engine::FieldList& f) {
  AllySpawner::Fields(f);
  f.Required("zombiePrefab", zombiePrefab).Required("zombiePrefabWater", zombiePrefabWater);
}

void SpawnZombieAlly::Init(const ZombieOrders& orders, int quantity, const engine::Vec3& place, int idEnemy) {
  // The kind goes by who fell, where a soldier's goes by whether the battle is on water.
  Run(RaiseAll(Tables::dataEnemyFilter->CheckWater(idEnemy) ? zombiePrefabWater : zombiePrefab, orders, quantity,
               place));
}

// Takes its arguments by value, because it outlives the call to Init, whose references may be gone
// after the first wait.
engine::Routine SpawnZombieAlly::RaiseAll(engine::Ref<AllyZombie> kind, ZombieOrders orders, int quantity, Vec2 place) {
  if (quantity > 0) PlayHitEffect(effectHit, place);
  for (int i = 0; i < quantity; ++i) {
    AllyZombie::Raise(kind, place + engine::RandomInCircle(0.2f), orders);
    // Three zombies rise at 0, 0.1 and 0.2 s, and the spawner leaves at 0.3 s.
    co_await engine::Seconds(0.1);
  }
  Utils::Despawn(object);
}

}  // namespace ZD
