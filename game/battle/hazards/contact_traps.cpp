#include "game/battle/hazards/contact_traps.h"

#include <utility>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<FireArena> registeredFire;
static const engine::Registered<WallElectricTrapZone> registeredBeam;

constexpr float BEAM_WIDTH = 0.3f, BEAM_OVERLAP = 0.1f;

static GameUnit* LivingVehicle(const engine::Collider& collider) {
  GameUnit* unit = BossKillZone::IsPlayer(collider) ? GameUnit::Of(collider) : nullptr;
  return unit && BattleTargets::Current().Vehicle == unit && unit->IsAlive() ? unit : nullptr;
}

static void Hurt(GameUnit& vehicle, float damage, GameUnit* source) {
  vehicle.TakeDamage(damage * GameMultiplier::GetInstance().Damage, source);
}

// --- Fire

void FireArena::Fields(engine::FieldList& f) {
  f("damage", damage)("fireHitInterval", fireHitInterval)("thisIsEnemy", thisIsEnemy)("unit", unit);
}

void FireArena::OnStay(engine::Collider& other) {
  GameUnit* vehicle = LivingVehicle(other);
  if (!vehicle) return;
  deltaTime += engine::DeltaTime();
  if (deltaTime < fireHitInterval) return;
  deltaTime = 0;
  Hurt(*vehicle, damage, thisIsEnemy ? unit.Get() : nullptr);
}

// --- Lightning

void WallElectricTrapZone::Fields(engine::FieldList& f) {
  f("angleShot", angleShot)("maxDistance", maxDistance)("layerRayCast", layerRayCast)("damage", damage);
  f("HitInterval", HitInterval)("OnCollisionPlayer", OnCollisionPlayer).Required("prfFXLightning", prfFXLightning);
  f.Required("StartPos", StartPos).Required("Icon", Icon).Required("dameCollider", dameCollider);
}

void WallElectricTrapZone::OnEnabled() { fxlighning = Utils::Spawn(*prfFXLightning, {}); }

void WallElectricTrapZone::OnStarted() {
  shotPos = Vec2(StartPos->transform.Position()) + engine::Direction(angleShot) * maxDistance;
  Icon->transform.SetAngle(angleShot);
}

void WallElectricTrapZone::OnFrame() {
  const Vec2 start = StartPos->transform.Position();
  const engine::Hit hit = CastRay(transform.Position(), engine::Direction(angleShot), maxDistance, layerRayCast);
  const float length = hit ? (hit.point - start).Length() + BEAM_OVERLAP : maxDistance;
  if (dameCollider->Size() != Vec2{length, BEAM_WIDTH}) dameCollider->SetSize({length, BEAM_WIDTH});
  if (dameCollider->Offset() != Vec2{length / 2, 0}) dameCollider->SetOffset({length / 2, 0});
  if (fxlighning) fxlighning->ShowLine(start, hit ? hit.point : shotPos);
}

void WallElectricTrapZone::OnStay(engine::Collider& other) {
  GameUnit* vehicle = LivingVehicle(other);
  if (!vehicle) return;
  timer += engine::DeltaTime();
  if (timer > HitInterval) {
    timer = 0;
    Hurt(*vehicle, damage, nullptr);
  }
  OnCollisionPlayer.Raise();
}

void WallElectricTrapZone::OnDisabled() {
  if (LightningFXRaylight* line = std::exchange(fxlighning, nullptr).Get()) line->HideLine();
}

}  // namespace ZD
