/*
 * Carries oil pools from fading in to drying up, lets fire run between them, and lays new ones
 * behind the vehicle. An enabled pool appears, waits and fades; a collider on its mask or a
 * burning neighbour lights it, which puts the burning time in place of the wait. Touching a
 * contact object hangs a trail on the current vehicle, or restarts the one it has, and the trail
 * spawns small pools as it moves. Flames, small pools and the trail all come from the one registry
 * instance.
 */
#include "game/battle/hazards/oil.h"

#include <algorithm>
#include <typeinfo>
#include <utility>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "game/battle/effects/fire_z22.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<OilZ22> registeredSmall;
static const engine::Registered<BigOilZ22> registeredBig;
static const engine::Registered<OilTrailComponenetZ22> registeredTrail;
static const engine::Registered<BigOilInteractiveBullet> registeredContact;
static const engine::Registered<MiniBoss22OilController> registeredRegistry;

constexpr float LAST_ALPHA = 0.2f;

void MiniBoss22OilController::Fields(engine::FieldList& f) {
  f("SmallOilPrefabs", SmallOilPrefabs)("FirePrefabs", FirePrefabs)("MiniFire", MiniFire);
  f.Required("OilTrailPrefab", OilTrailPrefab);
}

// --- Pools

void OilPool::Fields(engine::FieldList& f) {
  f.Required("icon", icon)("oilLayer", oilLayer)("distanceFx", distanceFx)("timeAppear", timeAppear);
  f("timeAlive", timeAlive)("timeFade", timeFade)("timeBurn", timeBurn)("Burn", &OilPool::Burn);
}

// Both overrides read the registry without testing for it, so SpawnFx tests Instance before it
// calls them.
const OilPool::Fires& OilZ22::FirePrefabs() const { return MiniBoss22OilController::Instance->MiniFire; }
const OilPool::Fires& BigOilZ22::FirePrefabs() const { return MiniBoss22OilController::Instance->FirePrefabs; }

// Appear reads timeAlive only after the fade in, and Burn reads timeBurn when lit, so values set
// just after spawning still count for this life.
void OilPool::SetOil(float disFx, float alive, float burn) {
  distanceFx = disFx;
  timeAlive = alive;
  timeBurn = burn;
}

void OilPool::OnEnabled() {
  burning = playingFx = false;
  // A spawned pool may have lived before. An old fade left running would go on writing the alpha
  // that is set to 0 next.
  engine::KillTweens(*icon);
  icon->color.a = 0;
  Run(Appear());
}

engine::Routine OilPool::Appear() {
  co_await engine::FadeTo(*icon, 1, timeAppear);
  co_await DryUp(timeAlive);
}

// Left alone, a pool with the default times lasts 1 + 7 + 2 = 10 seconds. The fade stops at
// LAST_ALPHA, and the rest vanishes with the object.
engine::Routine OilPool::DryUp(float after) {
  co_await engine::Seconds(after);
  co_await engine::FadeTo(*icon, LAST_ALPHA, timeFade);
  Utils::Despawn(object);
}

void OilPool::OnEnter(engine::Collider& other) {
  if (oilLayer.Has(other.object.Layer())) Burn();
}

void OilPool::Burn() {
  // Set before the fire is passed on: neighbours find each other, and without this two pools would
  // light one another without end.
  if (std::exchange(burning, true)) return;
  // Ends the old wait, which would otherwise despawn the pool on its first schedule. Lit after 6
  // seconds, it goes at 6 + 7 + 2 = 15 and not at 10.
  StopRoutines();
  engine::KillTweens(*icon);
  SpawnFx();
  Run(DryUp(timeBurn));
  // Comes after SpawnFx, so that the neighbours already see this pool's flame when they decide on
  // their own.
  for (const auto& pool : Neighbours()) pool->Burn();
}

std::vector<engine::LifeRef<OilPool>> OilPool::Neighbours() const {
  std::vector<engine::LifeRef<OilPool>> pools;
  for (const engine::Collider* found : engine::InCircle(transform.Position(), distanceFx, oilLayer))
    if (auto* pool = found->object.Get<OilPool>(); pool && typeid(*pool) == typeid(*this)) pools.emplace_back(pool);
  return pools;
}

void OilPool::SpawnFx() {
  if (!MiniBoss22OilController::Instance || FirePrefabs().empty()) return;
  // A pool without a flame still burns and spreads. In a row where each touches only the next, the
  // first and third get flames and the second none.
  if (std::ranges::any_of(Neighbours(), [](const auto& pool) { return pool->playingFx; })) return;
  OilFire& fire = Utils::Spawn(*Utils::Random(FirePrefabs()), transform.Position());
  fire.timeAlive = timeBurn;
  fire.Play(transform.Position());
  playingFx = true;
}

// --- The trail

void BigOilInteractiveBullet::OnEnter(engine::Collider& other) {
  GameUnit* unit = other.object.Get<GameUnit>();
  if (!unit || BattleTargets::Current().Vehicle != unit || !MiniBoss22OilController::Instance) return;
  auto* trail = unit->object.GetInChildren<OilTrailComponenetZ22>();
  if (!trail)
    trail =
        &Utils::Spawn(*MiniBoss22OilController::Instance->OilTrailPrefab, unit->transform.Position(), 0, &unit->object);
  trail->StartTrail();
}

void OilTrailComponenetZ22::Fields(engine::FieldList& f) { f("distanceSpawn", distanceSpawn)("timeAlive", timeAlive); }

void OilTrailComponenetZ22::StartTrail() {
  // A second Leak beside the first would drip twice over the same ground.
  StopRoutines();
  Run(Leak());
}

engine::Routine OilTrailComponenetZ22::Leak() {
  engine::Vec2 lastPos = transform.Position();
  // Time runs on while the vehicle stands still, so it may end without a drop. The first drop also
  // needs a move of more than distanceSpawn, since lastPos begins where the trail is.
  for (float elapsed = 0; elapsed < timeAlive; elapsed += engine::DeltaTime()) {
    co_await engine::NextFrame();
    if ((lastPos - transform.Position()).Length() <= distanceSpawn) continue;
    SpawnOil();
    lastPos = transform.Position();
  }
}

void OilTrailComponenetZ22::SpawnOil() {
  if (!MiniBoss22OilController::Instance) return;
  const auto angleRandom = static_cast<float>(engine::RandomInt(0, 360));
  for (const auto& pool : MiniBoss22OilController::Instance->SmallOilPrefabs)
    Utils::Spawn(*pool, transform.Position(), angleRandom);
}

}  // namespace ZD
