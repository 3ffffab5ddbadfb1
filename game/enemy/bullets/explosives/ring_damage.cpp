/*
 * Deals the damage of a burst to the units around a point. DamageInRings and BurstAround pack
 * their numbers into a Blow for Deal, which first gathers the victims and then hurts them.
 * BlastVehicle works without rings and gives the vehicle the full damage wherever it stands in the
 * circle.
 */
#include "game/enemy/bullets/explosives/ring_damage.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

void DamageRadiusData::Fields(engine::FieldList& f) {
  f("Radius", Radius)("DamageRatio", DamageRatio)("DelayTime", DelayTime);
}

namespace {

struct Blow {
  float toVehicle, toOthers;
  GameUnit* source;
  const engine::Object* spared = nullptr;
};

// Needs the rings sorted by growing radius: the last one sets the search circle, and the first one
// that fits gives the share.
void Deal(const Blow& blow, engine::Vec2 center, const DamageRings& rings, engine::LayerMask layers) {
  if (rings.empty()) return;
  std::vector<std::pair<engine::LifeRef<GameUnit>, float>> victims;  // a hit may change what stands around
  for (engine::Collider* collider : engine::InCircle(center, rings.back().Radius, layers, blow.spared)) {
    GameUnit* unit = GameUnit::Of(*collider);
    // Squared, as CanTakeDamage expects. With radii 1 and 3, a collider 2 units away gives 4,
    // which fails against 1 and passes against 9, so the second ring's share counts.
    const float distance = (collider->ClosestPoint(center) - center).SquaredLength();
    const auto ring = std::ranges::find_if(rings, [&](const auto& r) { return r.CanTakeDamage(distance); });
    const bool isKnown = std::ranges::any_of(victims, [&](const auto& victim) { return victim.first == unit; });
    if (unit && !isKnown && ring != rings.end()) victims.emplace_back(unit, ring->DamageRatio);
  }
  for (const auto& [unit, share] : victims) {
    // An earlier hit in this loop may have killed or removed a later victim.
    if (!unit || !unit->IsAlive()) continue;
    const float taken = share * (BattleTargets::Current().Vehicle == unit.Get() ? blow.toVehicle : blow.toOthers);
    blow.source ? unit->TakeDamage(taken, blow.source) : unit->TakeDamage(taken, true);
  }
}

}  // namespace

void DamageInRings(engine::Vec2 center, const DamageRings& rings, float damage, engine::LayerMask layers,
                   GameUnit* source, float othersFactor) {
  Deal({damage, damage * othersFactor, source}, center, rings, layers);
}

void BurstAround(const engine::Object& bursting, const DamageRings& rings, float damage, engine::LayerMask layers,
                 GameUnit* source, float playerRatio) {
  // The factor falls on the other side than in DamageInRings: damage 10 with playerRatio 0.5 is 5
  // for the vehicle and 10 for the others, before the ring's share.
  Deal({damage * playerRatio, damage, source, &bursting}, bursting.transform.Position(), rings, layers);
}

void BlastVehicle(engine::Vec2 center, float radius, float damage, GameUnit* source, engine::LayerMask layers) {
  for (engine::Collider* collider : engine::InCircle(center, radius, layers)) {
    GameUnit* unit = GameUnit::Of(*collider);
    if (!unit || BattleTargets::Current().Vehicle != unit) continue;
    // Returning at the first match keeps a vehicle with several colliders from being hurt once for
    // each.
    return source ? unit->TakeDamage(damage, source) : unit->TakeDamage(damage, true);
  }
}

}  // namespace ZD
