/*
 * Lets a boss's gun take its muzzle and its flash from objects named in the fields, and ends the
 * routines of Boss13GunController when that is switched off.
 */
#include "game/enemy/weapons/boss_gun_controller.h"

namespace ZD {

static const engine::Registered<Boss13GunController> registered;
static const engine::Registered<Boss16GunController> registeredTwin;

void BossGunController::Fields(engine::FieldList& f) {
  SingleShotWeapon::Fields(f);
  f("CheckHeadWeapon", CheckHeadWeapon)("HeadWeapon", HeadWeapon)("FxTransformPos", FxTransformPos);
  f("PlayFx", &BossGunController::PlayFx)("PlayFxNew", &BossGunController::PlayFxNew);
}

engine::Vec3 BossGunController::Muzzle() const {
  // With CheckHeadWeapon on, HeadWeapon has to be set.
  return CheckHeadWeapon ? HeadWeapon->transform.Position() : SingleShotWeapon::Muzzle();
}

void BossGunController::Flash() {
  PlayFxAt(FxTransformPos ? FxTransformPos->transform.Position() : transform.ToWorld(offsetFx));
}

void Boss13GunController::OnDisabled() {
  BossGunController::OnDisabled();
  StopRoutines();
}

}  // namespace ZD
