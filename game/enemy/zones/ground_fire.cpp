/*
 * Passes a weapon's settings for burning ground on to a newly spawned zone.
 */
#include "game/enemy/zones/ground_fire.h"

#include "game/core/pool/spawn.h"
#include "game/enemy/zones/aoe_effect.h"

namespace ZD {

void GroundFire::Fields(engine::FieldList& f) {
  f("FireLifeTime", FireLifeTime)("FireHitInterval", FireHitInterval)("CellSize", CellSize);
  f("RadiusFire", RadiusFire)("MinSize", MinSize)("MaxSize", MaxSize);
}

// Fills the same members as Fields, but four of the keys begin with a small letter, so the two
// lists are not interchangeable.
void GroundFire::BulletFields(engine::FieldList& f) {
  f("FireLifeTime", FireLifeTime)("FireHitInterval", FireHitInterval)("cellSize", CellSize);
  f("radiusFire", RadiusFire)("minSize", MinSize)("maxSize", MaxSize);
}

void GroundFire::Light(const engine::Ref<AOEEffectBoss4>& original, engine::Vec2 place, float damage) const {
  if (!original) return;
  AOEEffectBoss4& zone = Utils::Spawn(*original, place);
  // Taken as given, with no multiplier applied, unlike LeftFire::Light.
  zone.Damage = damage;
  zone.Radius = RadiusFire;
  zone.CellSize = CellSize;
  zone.Time = FireLifeTime;
  zone.Interval = FireHitInterval;
  zone.MinEffectScale = MinSize;
  zone.MaxEffectScale = MaxSize;
}

}  // namespace ZD
