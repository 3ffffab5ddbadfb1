/*
 * Runs two sprays as routines that last over several frames. Both raise OnStartAttack, switch the
 * aiming on, wait for startDelay, fire, switch the aiming off and raise OnEndAttack. One fires
 * single bullets with drawn pauses until a span of time is used up, the other fires waves of a
 * drawn number of bullets. Muzzle and angle are read again for each bullet, so the spray follows
 * the gun while it turns.
 */
#include "game/enemy/weapons/patterns/aimed_sprays.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {

static const engine::Registered<RandomProjectTileByTime> registeredByTime;
static const engine::Registered<WaveRangdomProjectile> registeredWaves;

// The least time that a shot uses up in DrawDelays. Without it the loop there would not end when
// both animDelay and the drawn delay are 0.
constexpr float SHORTEST_SHOT = 1.0f / 60;

void AimedGun::Fields(engine::FieldList& f) {
  f.Required("GunTransform", GunTransform).Required("FirePosition", FirePosition);
  f("gunAimingController", gunAimingController)("anim", anim)("animatorStringTrigger", animatorStringTrigger);
  f("startDelay", startDelay)("animDelay", animDelay);
}

void AimedGun::Aim(bool on) const {
  if (gunAimingController) on ? gunAimingController->Active() : gunAimingController->Deactivate();
}

void RandomProjectTileByTime::Fields(engine::FieldList& f) {
  SprayWeapon::Fields(f);
  gun.Fields(f);
  f("timeRandom", timeRandom);
}

// The shot that goes beyond the time is still fired.
std::vector<float> RandomProjectTileByTime::DrawDelays() const {
  std::vector<float> delays;
  // The step runs after the push, so back() is the delay just drawn. With timeRandom 1.2,
  // animDelay 0.1 and delays of 0.4, a shot uses 0.5: bullets are drawn at 1.2, 0.7 and 0.2 left,
  // which makes three.
  for (float left = timeRandom; left > 0; left -= std::max(delays.back() + gun.animDelay, SHORTEST_SHOT))
    delays.push_back(spread.DrawDelay());
  return delays;
}

engine::Routine RandomProjectTileByTime::Spray() {
  OnStartAttack.Raise(*this);
  gun.Aim(true);
  co_await engine::Seconds(gun.startDelay);
  // Drawn before the first bullet, because FireShot wants the whole count along with the place of
  // each shot.
  const std::vector<float> delays = DrawDelays();
  const int count = static_cast<int>(delays.size());
  for (const int shot : InAnyOrder(count)) {
    if (gun.anim) gun.anim->Play(gun.animatorStringTrigger);
    co_await engine::Seconds(gun.animDelay);
    PlayFx();
    FireShot(shot, count, gun.Muzzle(), gun.Angle());
    co_await engine::Seconds(delays[shot]);
  }
  gun.Aim(false);
  OnEndAttack.Raise(*this);
}

void WaveRangdomProjectile::Fields(engine::FieldList& f) {
  SprayWeapon::Fields(f);
  gun.Fields(f);
  f("waveNumb", waveNumb)("attackDelay", attackDelay)("minBulletNumb", minBulletNumb)("maxBulletNumb", maxBulletNumb);
  f("fxChanneling", fxChanneling)("channelingSfx", channelingSfx);
}

engine::Routine WaveRangdomProjectile::FireWaves() {
  OnStartAttack.Raise(*this);
  gun.Aim(true);
  co_await engine::Seconds(gun.startDelay);
  for (int wave = 0; wave < waveNumb; ++wave) {
    // Flash, animation and gathering effect start animDelay before the bullets of their wave.
    PlayGunFX();
    if (gun.anim) gun.anim->Trigger(gun.animatorStringTrigger);
    PlayChannelingFX();
    co_await engine::Seconds(gun.animDelay);
    // The upper bound is left out, so the defaults 1 and 2 give one bullet. The whole wave leaves
    // without a wait in between.
    for (int left = engine::RandomInt(minBulletNumb, maxBulletNumb); left > 0; --left)
      FireShot(0, 0, gun.Muzzle(), gun.Angle());
    co_await engine::Seconds(attackDelay);
  }
  gun.Aim(false);
  OnEndAttack.Raise(*this);
}

void WaveRangdomProjectile::PlayGunFX() const {
  engine::PlayOnce(gunSfx);
  if (!effectGun) return;
  Utils::Spawn(*effectGun, gun.Muzzle(), gun.Angle() - rotateFx, gun.FirePosition.Get()).transform.SetLocalScale(scale);
}

void WaveRangdomProjectile::PlayChannelingFX() const {
  if (fxChanneling)
    Utils::Spawn(*fxChanneling, gun.Muzzle(), 0, gun.GunTransform.Get()).transform.SetLocalAngle(rotateFx);
  engine::PlayOnce(channelingSfx);
}

}  // namespace ZD
