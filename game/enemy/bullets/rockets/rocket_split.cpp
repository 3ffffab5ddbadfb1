/*
 * Lets a rocket fall to a set height, then replaces it with a ring of steering rockets around its
 * own destination. The effect and the sound come first, then the small rockets are released from
 * one place, each to its own point on the ring, and the big one despawns without a burst.
 */
#include "game/enemy/bullets/rockets/rocket_split.h"

#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/enemy/bullets/rockets/rocket.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<RocketSplit> registered;

constexpr float FIRST_ANGLE = -45, SLOWER = 0.5f;

void RocketSplit::Fields(engine::FieldList& f) {
  RocketDim::Fields(f);
  f("heightSplit", heightSplit).Required("rocketPrefab", rocketPrefab)("numRocket", numRocket);
  f("radiusSplit", radiusSplit)("soundSplit", soundSplit)("splitEffect", splitEffect);
  f("offsetFx", offsetFx)("scaleFx", scaleFx);
}

engine::Routine RocketSplit::RunBullet() {
  co_await FallTo(heightSplit);
  const engine::Vec3 place = transform.ToWorld(offsetFx);
  if (splitEffect) Utils::Spawn(*splitEffect, place).transform.SetLocalScale(scaleFx);
  if (soundSplit) SoundManager::PlaySoundFx(soundSplit);
  for (int i = 0; i < numRocket; ++i) {
    // The step is in whole degrees: 6 rockets give 60, and 7 give 51. It is worked out inside the
    // loop, so a numRocket of 0 never divides.
    const int step = 360 / numRocket;
    const float angle = engine::FanAngle(i, FIRST_ANGLE, static_cast<float>(step));
    Release(place, destination + engine::Direction(angle) * radiusSplit);
  }
  Despawn();
}

void RocketSplit::Release(const engine::Vec3& from, engine::Vec2 to) {
  Rocket& rocket = Utils::Spawn(*rocketPrefab, from, engine::AngleTo(from, to));
  rocket.damage = damage;
  rocket.bulletSpeed = bulletSpeed * SLOWER;
  // Weapon, range and destination are all in place before Init starts the flight.
  if (weapon) rocket.Setup(*weapon, MaxDistance(), from);
  rocket.SetDestination(to);
  rocket.Init();
}

}  // namespace ZD
