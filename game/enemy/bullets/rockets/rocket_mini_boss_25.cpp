/*
 * Splits a path-following rocket into six smaller ones, sent out 60 degrees apart at random reach
 * and speed. Each is given its owner, speed and damage and then a closed-looking path, which it
 * flies and bursts on as any Boss24Rocket does.
 */
#include "game/enemy/bullets/rockets/rocket_mini_boss_25.h"

#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/wax_bullets.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<RocketMiniBoss25> registered;

void RocketMiniBoss25::Fields(engine::FieldList& f) {
  Boss24Rocket::Fields(f);
  f.Required("miniRocket", miniRocket)("rocketCurve", rocketCurve)("SpawnRoket", &RocketMiniBoss25::SpawnRoket);
  f("distaceShootMin", distaceShootMin)("distaceShootMax", distaceShootMax);
  f("bulletSpeedMin", bulletSpeedMin)("bulletSpeedMax", bulletSpeedMax);
}

// The first of them takes the mark along.
void RocketMiniBoss25::SpawnRoket() {
  const Vec2 here = transform.Position();
  for (int i = 0; i < 6; ++i) {
    const Vec2 way =
        engine::Direction(60.0f * static_cast<float>(i)) * engine::RandomFloat(distaceShootMin, distaceShootMax);
    // The bulge takes its sign from the side the rocket leaves on, so left and right loops mirror
    // each other.
    const Vec2 middle = here + way / 2 + LobBulge(way, way.x < 0 ? -1.5f : 1.5f);
    Boss24Rocket& rocket = Utils::Spawn(*miniRocket, here);
    rocket.OwnerBase = OwnerBase;
    // The speed has to be set before ShotRocket, which reads it once to time the whole path.
    rocket.bulletSpeed = engine::RandomFloat(bulletSpeedMin, bulletSpeedMax);
    rocket.damage = damage;
    rocket.ShotRocket({here + way, middle, here + engine::RandomInCircle(1.5f)}, rocketCurve, fxExplose, exploseRadius,
                      0.5f, std::move(warningObj));
  }
}

}  // namespace ZD
