/*
 * Two fans on top of NWaySimple. One tells the FlashBullets that the base spawns which colliders
 * to skip; the other replaces the attack, spawning its bolts itself and starting the animation on
 * each.
 */
#include "game/enemy/weapons/shocks/flash_fans.h"

#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/flashes/flash_bodies.h"
#include "game/enemy/bullets/flashes/flash_bullet.h"

namespace ZD {

static const engine::Registered<NwaySimpleNewQuorr> registeredReaching;
static const engine::Registered<TowerShotFlash> registeredLeaping;

void NwaySimpleNewQuorr::Fields(engine::FieldList& f) {
  NWaySimple::Fields(f);
  f("ColliderSkip", ColliderSkip);
}

Bullet& NwaySimpleNewQuorr::SpawnBullet(const engine::Vec3& position, float rotation, engine::Object* parent) {
  Bullet& flash = NWaySimple::SpawnBullet(position, rotation, parent);
  // Need looks for the FlashBullet on the bullet's own object, so the template has to carry one.
  flash.object.Need<FlashBullet>().SetupColliderWeapon(ColliderSkip);
  return flash;
}

void TowerShotFlash::Fields(engine::FieldList& f) {
  NWaySimple::Fields(f);
  f.Required("flashBulletPrefab", flashBulletPrefab);
}

void TowerShotFlash::Attack() {
  // Tested on the prefab before anything spawns, since the loop uses the FlashAnimation of the
  // copies unchecked.
  if (!flashBulletPrefab->Get<FlashAnimation>()) return;
  const float middle = FanMiddle(Facing() - angle, numBullet, angleBetweenBullet);
  for (int i = 0; i < numBullet; ++i) {
    FlashControllerNew& flash =
        Utils::Spawn(*flashBulletPrefab, transform.Position(), engine::FanAngle(i, middle, angleBetweenBullet));
    flash.SetWeapon(*this);
    flash.Get<FlashAnimation>()->Shot();
  }
}

}  // namespace ZD
