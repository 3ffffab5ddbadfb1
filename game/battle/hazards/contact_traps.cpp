/*
 * Two traps that hurt what stays in contact with them: fire and a beam of lightning. Both scale
 * their damage by the current multiplier and hand it to a clock together with the interval between
 * hits. The beam also measures its free length with a ray in each frame, and fits both its
 * collider and the drawn line to it.
 */
#include "game/battle/hazards/contact_traps.h"

#include <utility>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<FireArena> registeredFire;
static const engine::Registered<WallElectricTrapZone> registeredBeam;

constexpr float BEAM_WIDTH = 0.3f, BEAM_OVERLAP = 0.1f;

// --- Fire

void FireArena::Fields(engine::FieldList& f) {
  f("damage", damage)("fireHitInterval", fireHitInterval)("thisIsEnemy", thisIsEnemy)("unit", unit);
}

void FireArena::OnStay(engine::Collider& other) {
  const float strength = damage * GameMultiplier::GetInstance().Damage;
  // The unit is named as the source of the damage only if the fire counts as an enemy.
  clock.Touch(other, fireHitInterval, strength, thisIsEnemy ? unit.Get() : nullptr);
}

// --- Lightning

void WallElectricTrapZone::Fields(engine::FieldList& f) {
  f("angleShot", angleShot)("maxDistance", maxDistance)("layerRayCast", layerRayCast)("damage", damage);
  f("HitInterval", HitInterval)("OnCollisionPlayer", OnCollisionPlayer).Required("prfFXLightning", prfFXLightning);
  f.Required("StartPos", StartPos).Required("Icon", Icon).Required("dameCollider", dameCollider);
}

void WallElectricTrapZone::OnEnabled() { fxlighning = Utils::Spawn(*prfFXLightning, {}); }

void WallElectricTrapZone::OnStarted() {
  // The far end of the line for frames in which the ray meets nothing.
  shotPos = Vec2(StartPos->transform.Position()) + engine::Direction(angleShot) * maxDistance;
  Icon->transform.SetAngle(angleShot);
}

void WallElectricTrapZone::OnFrame() {
  const Vec2 start = StartPos->transform.Position();
  const engine::Hit hit = CastRay(transform.Position(), engine::Direction(angleShot), maxDistance, layerRayCast);
  // The overlap pushes the collider a little into whatever stopped the ray, so that the two touch.
  // A hit 4 away gives a length of 4.1 and an offset of 2.05, which keeps the near end at the
  // origin.
  const float length = hit ? (hit.point - start).Length() + BEAM_OVERLAP : maxDistance;
  // Size and offset are compared first, so that a beam of unchanged length leaves the collider
  // alone.
  if (dameCollider->Size() != Vec2{length, BEAM_WIDTH}) dameCollider->SetSize({length, BEAM_WIDTH});
  if (dameCollider->Offset() != Vec2{length / 2, 0}) dameCollider->SetOffset({length / 2, 0});
  if (fxlighning) fxlighning->ShowLine(start, hit ? hit.point : shotPos);
}

void WallElectricTrapZone::OnStay(engine::Collider& other) {
  const float strength = damage * GameMultiplier::GetInstance().Damage;
  // Contact is reported continuously, but listeners hear of it only when the clock accepts the
  // touch.
  if (clock.Touch(other, HitInterval, strength, nullptr)) OnCollisionPlayer.Raise();
}

void WallElectricTrapZone::OnDisabled() {
  // The reference is emptied before the line is hidden, so this object no longer holds a line that
  // it has let go; a new one is spawned when it is enabled again.
  if (LightningFXRaylight* line = std::exchange(fxlighning, nullptr).Get()) line->HideLine();
}

}  // namespace ZD
