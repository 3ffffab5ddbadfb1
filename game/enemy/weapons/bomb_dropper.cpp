/*
 * Spawns a bomb for each position in one call and sends it to a point Height below. The end of the
 * attack is told without waiting for them to land; the explosion comes later, from OnDestroy.
 */
#include "game/enemy/weapons/bomb_dropper.h"

#include "engine/core/object.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bomb.h"

namespace ZD {

static const engine::Registered<BombDropper> registered;

void BombDropper::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("Height", Height)("fxExplosion", fxExplosion)("Positions", Positions);
}

void BombDropper::Attack() {
  OnStartAttack.Raise(*this);
  for (const engine::Vec3& position : Positions) {
    // Height is taken off in world space, so the fall stays vertical when the weapon is turned.
    const engine::Vec3 start = transform.ToWorld(position), ground = start - engine::Vec3(0, Height);
    // The bullet template has to be a Bomb, since this cast doesn't check.
    auto& bomb = static_cast<Bomb&>(SpawnBullet(start));
    bomb.speed = bulletSpeed;
    bomb.OnDestroy = {this, [this, ground](Bullet&) {
                        if (fxExplosion) Utils::Spawn(*fxExplosion, ground);
                      }};
    bomb.SetDestination(ground);
    OnShot.Raise(bomb);
  }
  OnEndAttack.Raise(*this);
}

}  // namespace ZD
