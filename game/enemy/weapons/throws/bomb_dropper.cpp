/*
 * Spawns one bomb for each of its Positions within a single attack, and sends each to a point
 * Height below its start. The start and end of the attack are told around that loop, so the end
 * does not wait for the bombs to land.
 */
#include "game/enemy/weapons/throws/bomb_dropper.h"

#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/bomb.h"

namespace ZD {

static const engine::Registered<BombDropper> registered;

void BombDropper::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  f("Height", Height)("fxExplosion", fxExplosion)("Positions", Positions);
}

void BombDropper::Attack() {
  OnStartAttack.Raise(*this);
  for (const engine::Vec3& position : Positions) Drop(transform.ToWorld(position));
  OnEndAttack.Raise(*this);
}

// Nobody is to blame for a bomb, and it bursts also when its plane is gone.
void BombDropper::Drop(engine::Vec2 start) {
  const engine::Vec2 ground = start - engine::Vec2{0, Height};
  auto& bomb = Utils::Spawn(*bulletTemplate, start).Need<Bomb>();
  bomb.bulletSpeed = bulletSpeed;
  bomb.damage = damage;
  // Holds copies of the blast and the ground point, so the callback needs nothing from the
  // dropper.
  bomb.OnDestroy = [blast = fxExplosion, ground](Bullet&) {
    if (blast) Utils::Spawn(*blast, ground);
  };
  bomb.SetDestination(ground);
  // A fall of 3 at a bulletSpeed of 2 is marked for 1.5 seconds.
  MarkLanding(bomb, ground, Height / bulletSpeed);
  OnShot.Raise(bomb);
}

}  // namespace ZD
