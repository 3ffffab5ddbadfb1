/*
 * Fires numBullet bullets in one call, between the start and end events. With numBullet at 0 or
 * below the loop is skipped, but both events are still raised.
 */
#include "game/enemy/weapons/patterns/n_way_simple.h"

#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<NWaySimple> registered;

void NWaySimple::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("numBullet", numBullet)("angleBetweenBullet", angleBetweenBullet);
}

void NWaySimple::Attack() {
  OnStartAttack.Raise(*this);
  const float middle = FanMiddle(Facing(), numBullet, angleBetweenBullet);
  for (int i = 0; i < numBullet; ++i)
    Fire(transform.Position(), bulletSpeed, engine::FanAngle(i, middle, angleBetweenBullet));
  OnEndAttack.Raise(*this);
}

}  // namespace ZD
