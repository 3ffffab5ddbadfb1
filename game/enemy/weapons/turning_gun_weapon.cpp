/*
 * Fires volleys from a routine guarded by one handle: Attack starts it only when the last one is
 * done. Aiming is switched on at the start, and switched off at the end either by the routine
 * itself or by Stop, which also raise the end event.
 */
#include "game/enemy/weapons/turning_gun_weapon.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {

static const engine::Registered<TurningGunWeapon> registered;

void TurningGunWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("gunAimingController", gunAimingController)("FirePosition", FirePosition)("anim", anim);
  f("animatorStringTrigger", animatorStringTrigger)("startDelay", startDelay)("animDelay", animDelay);
  f("attackDelay", attackDelay)("waveNumb", waveNumb)("minBulletNumb", minBulletNumb)("maxBulletNumb", maxBulletNumb);
  f("RandomRangeSize", RandomRangeSize)("RandomSpeedMin", RandomSpeedMin)("RandomSpeedMax", RandomSpeedMax);
  f("gunSfx", gunSfx);
}

void TurningGunWeapon::Attack() {
  if (firing.IsDone()) firing = Run(FireAll());
}

// Stopping the routine skips its last lines, so aiming and the end event are seen to here. The
// early return keeps the end from being told twice.
void TurningGunWeapon::Stop() {
  if (firing.IsDone()) return;
  firing.Stop();
  if (gunAimingController) gunAimingController->Deactivate();
  OnEndAttack.Raise(*this);
}

void TurningGunWeapon::OnDisabled() {
  Stop();
  GunWeapon::OnDisabled();
}

engine::Routine TurningGunWeapon::FireAll() {
  OnStartAttack.Raise(*this);
  if (gunAimingController) gunAimingController->Active();
  co_await engine::Seconds(startDelay);
  // A reference, not a copy: position and angle are read anew for each bullet while the gun turns.
  const engine::Transform& muzzle = FirePosition ? FirePosition->transform : transform;
  for (int wave = 0; wave < waveNumb; ++wave) {
    if (anim) anim->Trigger(animatorStringTrigger);
    co_await engine::Seconds(animDelay);
    engine::PlayOnce(gunSfx);
    GunWeapon::PlayFx();
    // The added 1 lets maxBulletNumb itself be drawn. A RandomRangeSize of 30 turns a bullet by
    // -15 to 15 degrees.
    for (int left = engine::RandomInt(minBulletNumb, maxBulletNumb + 1); left > 0; --left)
      Fire(muzzle.Position(), engine::RandomFloat(RandomSpeedMin, RandomSpeedMax),
           muzzle.Angle() - angle + engine::RandomFloat(-RandomRangeSize, RandomRangeSize) / 2);
    co_await engine::Seconds(attackDelay);
  }
  if (gunAimingController) gunAimingController->Deactivate();
  OnEndAttack.Raise(*this);
}

}  // namespace ZD
