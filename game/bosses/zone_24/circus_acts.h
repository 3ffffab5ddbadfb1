// What several acts of the circus do alike.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/time/curve.h"

namespace ZD {

class GroundEnemy;

// From the pool, along the ground, and back into the pool.
engine::Object& SlideShadow(const engine::Object& original, engine::Vec2 from, engine::Vec2 to, float speed,
                            const engine::Curve& ease);

// The gates by which the wax audience comes into the ring.
struct AudienceGates {
  std::vector<engine::Ref<engine::Object>> SpawnPoint;
  engine::Ref<GroundEnemy> ZombieSpawn;
  int numbZombie = 10;  // for each gate
  float radius = 1;     // around it
  float minInterval = 0, maxInterval = 1;
  engine::Box PatrolBox{{0, 0}, {1, 1}};  // around the gate
  float HoldRegionRadius = 10;

  int Draw();                                             // another gate than last time, if there is another
  GroundEnemy& LetIn(int gate, engine::Vec2 walk) const;  // who then walks so far
  float Pause() const;                                    // after each; up to a second more than maxInterval

  void Fields(engine::FieldList& f);

 private:
  int check = 0;
};

}  // namespace ZD
