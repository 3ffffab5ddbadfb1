/*
 * Fires bursts of straying bullets after a time of aiming. Burst turns the aim controller on at
 * one speed while the mark shows, hides the mark, goes over to the firing speed and then spaces
 * the bullets evenly over TimeShot. A derived gun supplies the bullet itself in AttackNew and may
 * prepare in OpenFire. SightedGunTuning writes one set of numbers into a gun, and they must be
 * there before the burst that is to use them.
 */
#include "game/bosses/sighted_gun.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/enemy/weapons/step_spread.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {

void SpreadGun::Fields(engine::FieldList& f) {
  Boss13GunController::Fields(f);
  f("offSetAngleRandom", offSetAngleRandom)("StepRandom", StepRandom)("anim", anim);
}

float SpreadGun::DrawAngle() const {
  // Only a gun that follows its parent's rotation strays; any other fires exactly at FiringAngle.
  return FiringAngle() + (useParentRotation ? DrawStepSpread(offSetAngleRandom, StepRandom) : 0);
}

void SpreadGun::Trigger(const char* name) {
  if (anim) anim->Trigger(name);
}

engine::Routine SpreadGun::TriggerLater(const char* name, float seconds) {
  co_await engine::Seconds(seconds);
  Trigger(name);
}

// --- Bursts

void SightedGun::Fields(engine::FieldList& f) {
  SpreadGun::Fields(f);
  f("TimeShot", TimeShot)("QuantityBullet", QuantityBullet);
  f("SpeedMinRandom", SpeedMinRandom)("SpeedMaxRandom", SpeedMaxRandom).Required("aimController", aimController);
  f("TimeDelayAiming", TimeDelayAiming)("SpeedAimingStock", SpeedAimingStock)("SpeedAimingShot", SpeedAimingShot);
  f.Required("target", target)("SetLazer", SetLazer)("SizeLazer", SizeLazer)("OffsetSize", OffsetSize);
}

// Aiming is off except during a burst, which turns it on at its start and off at its end.
void SightedGun::OnEnabled() { aimController->Deactivate(); }

void SightedGun::Stop() {
  SpreadGun::Stop();
  // A burst cut short while it aims never gets to the line that hides the mark.
  target->SetActive(false);
}

engine::Routine SightedGun::Burst() {
  aimController->Active();
  aimController->RotationSpeed = SpeedAimingStock;
  target->SetActive(SetLazer);
  target->transform.SetLocalScale({OffsetSize, SizeLazer, 1});
  co_await engine::Seconds(TimeDelayAiming);
  target->SetActive(false);
  aimController->RotationSpeed = SpeedAimingShot;
  OpenFire();
  // The count is a float, so a fraction adds a whole bullet: 2.5 gives three. At 0 the loop is
  // skipped, and with it the division by QuantityBullet.
  for (int i = 0; static_cast<float>(i) < QuantityBullet; ++i) {
    // The wait comes before the bullet: 2 s for 10 bullets puts the first one 0.2 s after
    // OpenFire.
    co_await engine::Seconds(TimeShot / QuantityBullet);
    PlayFx();
    OnStartAttack.Raise(*this);
    // Drawn before AttackNew, which fires at this speed.
    bulletSpeed = engine::RandomFloat(SpeedMinRandom, SpeedMaxRandom + 1);
    AttackNew();
  }
  aimController->Deactivate();
}

// --- Their numbers

void SightedGunTuning::Fields(engine::FieldList& f) {
  f("SpeedAimingShot", SpeedAimingShot)("SpeedAimingStock", SpeedAimingStock)("TimeDelaySkill1", TimeDelaySkill1);
  f("TimeBetweenShot", TimeBetweenShot)("QuantityBulletShot", QuantityBulletShot);
  f("offSetAngleRandom", offSetAngleRandom)("StepRandom", StepRandom)("MinSpeed", MinSpeed)("MaxSpeed", MaxSpeed);
  f("offsetSize", offsetSize)("SizeLazer", SizeLazer);
}

void SightedGunTuning::Tune(SightedGun& gun) const {
  gun.QuantityBullet = QuantityBulletShot;
  // Burst divides this by the quantity again and so gets TimeBetweenShot back: 10 bullets at 0.2 s
  // make 2 s, and 2 / 10 is 0.2. SetLazer is not tuned; each gun keeps its own.
  gun.TimeShot = QuantityBulletShot * TimeBetweenShot;
  gun.offSetAngleRandom = offSetAngleRandom;
  gun.StepRandom = StepRandom;
  gun.SpeedMinRandom = static_cast<float>(MinSpeed);
  gun.SpeedMaxRandom = static_cast<float>(MaxSpeed);
  gun.TimeDelayAiming = TimeDelaySkill1;
  gun.SpeedAimingShot = SpeedAimingShot;
  gun.SpeedAimingStock = SpeedAimingStock;
  gun.OffsetSize = offsetSize;
  gun.SizeLazer = SizeLazer;
}

}  // namespace ZD
