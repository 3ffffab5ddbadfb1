/*
 * Steers a rocket to a fixed point or after a unit. OnFrame renews the destination, bursts the
 * rocket once it is near enough and otherwise turns it; contacts count only if Minds accepts them.
 * Despawn adds the sound, so arrivals and hits share it.
 */
#include "game/vehicle/bullets/rocket_bullet.h"

#include "engine/core/layers.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/constant.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<RocketBullet> registered;

void RocketBullet::Fields(engine::FieldList& f) {
  BaseBullet::Fields(f);
  f("RotationSpeed", RotationSpeed)("DestroyDeltaDistance", DestroyDeltaDistance)("soundExplosion", soundExplosion);
}

void RocketBullet::SetDestination(engine::Vec2 point) {
  // Otherwise OnFrame would replace the point with the old unit's place.
  target = nullptr;
  destination = point;
}

void RocketBullet::SetDestination(GameUnit& unit) {
  target = unit;
  destination = unit.transform.Position();
}

void RocketBullet::Init(float damage, float speed) {
  age = 0;
  SetMaxDistance(0);
  BaseBullet::Init(damage, speed);
}

// After a second it turns as much faster again four times a second, so that it can't circle its goal for ever.
void RocketBullet::OnFrame() {
  age += engine::DeltaTime();
  // Once the unit is gone, the destination stays at its last known place and the rocket flies on
  // to that.
  if (target) destination = target->transform.Position();
  const engine::Vec2 place = transform.Position();
  // Compared with the squared distance, 0.1 means about 0.32 units.
  if ((destination - place).SquaredLength() < DestroyDeltaDistance) {
    PlayFx(place);
    return Despawn();
  }
  // None before second 1, one at exactly 1. At 1.6 it is floor(2.4) + 1 = 3, so 720 degrees a
  // second become 4 x 720 = 2880.
  const float raises = age < 1 ? 0 : std::floor((age - 1) / 0.25f) + 1;
  SteerTo(destination, RotationSpeed * (1 + raises));
}

bool RocketBullet::Minds(const engine::Collider& other) const {
  static const engine::LayerMask always{Constant::LAYER_ENEMY, Constant::LAYER_HITABLE};
  static const int obstacle = engine::LayerNumber(Constant::LAYER_OBSTACLE);
  const int layer = other.object.Layer();
  // Obstacles matter only if the target is one itself; otherwise the rocket passes over them.
  return always.Has(layer) || (layer == obstacle && target && target->object.Layer() == obstacle);
}

void RocketBullet::OnEnter(engine::Collider& other) {
  if (Minds(other)) BaseBullet::OnEnter(other);
}

void RocketBullet::Despawn() {
  SoundManager::PlaySoundFx(soundExplosion);
  BaseBullet::Despawn();
}

}  // namespace ZD
