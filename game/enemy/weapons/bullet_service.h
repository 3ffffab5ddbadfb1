// Sends a bullet off with its weapon's settings. Patterns have spawned it, and tell of it themselves.
#pragma once

#include "game/enemy/bullets/bullet.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD::BulletService {

inline void ShotBullet(const Weapon& weapon, Bullet& bullet, float speed, float angle) {
  bullet.damage = weapon.damage;
  bullet.Launch(weapon.MakeFlight(speed, angle));
}

// With a damage of its own, or on another course:
//   engine::Flight flight = weapon.MakeFlight(speed, angle);
//   flight.course = engine::ECourse::Waving;
inline void ShotBullet(Bullet& bullet, float damage, const engine::Flight& flight) {
  bullet.damage = damage;
  bullet.Launch(flight);
}

}  // namespace ZD::BulletService

namespace ZD {
namespace FlashService = BulletService;  // lightning is sent off in the same way
}
