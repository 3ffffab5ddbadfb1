// What a burst does to all around it: in rings, each with its share of the damage. Only the innermost ring that reaches
// a unit counts, however many colliders it has.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/core/object.h"

namespace ZD {

class GameUnit;

struct DamageRadiusData {
  float Radius = 1, DamageRatio = 1;
  float DelayTime = 0.1f;                                                   // after the ring before
  bool CanTakeDamage(float dis2) const { return dis2 <= Radius * Radius; }  // by the square of the distance
  void Fields(engine::FieldList& f);
};
using DamageRings = std::vector<DamageRadiusData>;  // from the inside out

// All but the vehicle take `othersFactor` times the damage.
void DamageInRings(engine::Vec2 center, const DamageRings& rings, float damage, engine::LayerMask layers,
                   GameUnit* source = nullptr, float othersFactor = 1);
// Around an object, which it spares. The vehicle takes `playerRatio` times the damage.
void BurstAround(const engine::Object& bursting, const DamageRings& rings, float damage, engine::LayerMask layers,
                 GameUnit* source, float playerRatio);
// A blast that hurts nobody but the vehicle.
void BlastVehicle(engine::Vec2 center, float radius, float damage, GameUnit* source,
                  engine::LayerMask layers = {"PLAYER"});

}  // namespace ZD
