/*
 * Points the gun's container from this object to the owner's target in the late frame, while the
 * owner has one and isn't pausing. OnLateFrame makes these checks, and the virtual Aim decides
 * what follows: the up axis, the down axis, or also the side that the body shows.
 */
#include "game/units/aiming/tower_aiming.h"

#include "engine/anim/animator.h"
#include "game/units/looks/sorting_order.h"

namespace ZD {

static const engine::Registered<TowerGunAimingController> registered;
static const engine::Registered<BunkerGunAimingController> registeredBunker;
static const engine::Registered<BounceAim> registeredBounce;

void TowerGunAimingController::Fields(engine::FieldList& f) { f("Owner", Owner)("GunContainer", GunContainer); }

void TowerGunAimingController::OnCreated() {
  if (!Owner) Owner = object.GetInParents<Enemy>();
  if (!GunContainer) GunContainer = object;
}

void TowerGunAimingController::OnLateFrame() {
  if (Owner && Owner->Target && !Owner->IsPausing) Aim(Owner->Target->transform.Position() - transform.Position());
}

void BunkerGunAimingController::Fields(engine::FieldList& f) {
  TowerGunAimingController::Fields(f);
  f("GunRenderer", GunRenderer)("UnitAnim", UnitAnim);
  f("GunSortingOrderFront", GunSortingOrderFront)("GunSortingOrderBack", GunSortingOrderBack);
}

void BunkerGunAimingController::OnEnabled() {
  // The flag and the drawn order have to agree from the start, since Aim writes the order only
  // when the side changes.
  isFont = true;
  if (GunRenderer) SetSortingOrder(*GunRenderer, GunSortingOrderFront);
}

void BunkerGunAimingController::Aim(engine::Vec2 way) {
  TowerGunAimingController::Aim(way);
  // A level target, way.y = 0, counts as front; as long as the side stays the same, no trigger is
  // sent.
  if (isFont == (way.y <= 0)) return;
  isFont = !isFont;
  if (UnitAnim) UnitAnim->Trigger(isFont ? "Front" : "Back");
  if (GunRenderer) SetSortingOrder(*GunRenderer, isFont ? GunSortingOrderFront : GunSortingOrderBack);
}

}  // namespace ZD
