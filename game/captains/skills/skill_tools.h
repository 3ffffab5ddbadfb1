// What several of the captains' skills do: find the vehicle and a foe, throw a ring of bullets, burst.
#pragma once

#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD {

class BaseBullet;
class BaseEffect;
class BaseTank;
class GameUnit;

namespace Skills {

BaseTank* Vehicle();        // none outside of a battle
BaseTank* LivingVehicle();  // nor once it has fallen

// A living enemy or boss that seeking shots may go for.
bool IsFoe(const GameUnit* unit);
// One of those in a box as large as the screen; each of their colliders is a lot in the draw. None without any.
GameUnit* RandomFoeAround(engine::Vec2 center);
engine::Vec2 RandomPointInView();

// A bullet on its way.
BaseBullet& Shoot(const BaseBullet& original, engine::Vec2 place, float angle, float damage, float speed, float range);

// Bullets evenly all around, the first one at `turn`.
struct Ring {
  int count = 0;
  float damage = 0, speed = 0, range = 0;
  float turn = 0;

  float AngleOf(int index) const { return turn + 360.0f / static_cast<float>(count) * static_cast<float>(index); }
  void Throw(const BaseBullet& original, engine::Vec2 place) const;
};

// The directions of blades, tosses and stars are whole degrees apart, so seven leave a wider gap at the end.
inline float StarAngle(int index, int count) { return static_cast<float>(360 / count * index); }

// Hurts units from the middle outward, until it meets a cover or a hazard.
void BlastUntilCover(engine::Vec2 center, float radius, float damage);

// A blast that nothing shields from, as a template describes it.
struct Explosion {
  float radiusTakeDmg = 1;
  engine::LayerMask layer;
  engine::Ref<BaseEffect> fxExplode;
  engine::Vec3 offsetFx{1, 1, 1};  // its scale
  engine::Vec2 offsetFxPos;

  void Burst(engine::Vec2 place, float damage) const;
  void ListIn(engine::FieldList& f);  // among the settings of what bursts
};

}  // namespace Skills

}  // namespace ZD
