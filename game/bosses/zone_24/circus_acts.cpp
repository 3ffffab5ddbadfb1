/*
 * Spawns what the acts share: shadows that slide along the ground, and zombies that come in by a
 * gate. A caller of AudienceGates draws a gate, then alternates LetIn and Pause.
 */
#include "game/bosses/zone_24/circus_acts.h"

#include "engine/core/box_format.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/bullets/glide.h"
#include "game/units/ground_enemy.h"

namespace ZD {

// The caller may use the returned shadow only while it slides; on arrival it goes back to the
// pool.
engine::Object& SlideShadow(const engine::Object& original, engine::Vec2 from, engine::Vec2 to, float speed,
                            const engine::Curve& ease) {
  engine::Object& shadow = Utils::Spawn(original, from);
  engine::MoveTo(shadow.transform, to, FlightTime((to - from).Length(), speed)).Ease(ease).OnComplete([&shadow] {
    Utils::Despawn(shadow);
  });
  return shadow;
}

void AudienceGates::Fields(engine::FieldList& f) {
  f.Required("SpawnPoint", SpawnPoint).Required("ZombieSpawn", ZombieSpawn)("numbZombie", numbZombie);
  f("radius", radius)("minInterval", minInterval)("maxInterval", maxInterval);
  f("PatrolBox", PatrolBox)("HoldRegionRadius", HoldRegionRadius);
}

int AudienceGates::Draw() { return check = Utils::AnotherIndex(check, static_cast<int>(SpawnPoint.size())); }

GroundEnemy& AudienceGates::LetIn(int gate, engine::Vec2 walk) const {
  const engine::Vec2 place = SpawnPoint.at(gate)->transform.Position();
  GroundEnemy& zombie = Utils::Spawn(*ZombieSpawn, place + engine::RandomInSphere(radius));
  // Walk and box are both measured from the gate, not from the scattered place: a gate at (20, 5)
  // turns the default box into (20, 5) to (21, 6).
  SendOff(zombie, place + walk, {PatrolBox.min + place, PatrolBox.max + place}, HoldRegionRadius);
  return zombie;
}

float AudienceGates::Pause() const { return engine::RandomFloat(minInterval, maxInterval + 1); }

}  // namespace ZD
