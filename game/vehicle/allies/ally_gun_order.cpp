/*
 * Compares a marker's height with the gun's to tell whether it points down, and sets the sprite's
 * sorting order.
 */
#include "game/vehicle/allies/ally_gun_order.h"

#include "engine/render/sprite.h"

namespace ZD {

bool AllyGunOrder::PointsDown(const engine::Transform& gun) const {
  // A level gun counts as pointing down, so it is drawn in front.
  return directionGun->transform.Position().y <= gun.Position().y;
}

void AllyGunOrder::SetWeapon(bool inFront) const {
  gunRenderer->sorting.order = inFront ? GunSortingOrderFront : GunSortingOrderBack;
}

void AllyGunOrder::ListIn(engine::FieldList& f) {
  f.Required("gunRenderer", gunRenderer).Required("directionGun", directionGun);
  f("GunSortingOrderFront", GunSortingOrderFront)("GunSortingOrderBack", GunSortingOrderBack);
}

}  // namespace ZD
