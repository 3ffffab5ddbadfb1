/*
 * Holds two guns that fire until Stop. ContinuosWeapon counts time in OnFrame while its flag is
 * set. TowerCircleWeaponNew runs a routine without an exit, which EndlessGun ends through
 * StopRoutines, on Stop and when it is disabled.
 */
#include "game/enemy/weapons/patterns/endless_guns.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/utils/angles.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/weapons/bullet_service.h"

namespace ZD {

static const engine::Registered<ContinuosWeapon> registeredDrip;
static const engine::Registered<TowerCircleWeaponNew> registeredSpray;

static constexpr float LEAST_GAP = 1.0f / 60;  // a wait lasts a frame

void ContinuosWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Require("bulletTemplate");
  f("bulletInterval", bulletInterval).Required("gunPos", gunPos);
}

void ContinuosWeapon::OnFrame() {
  // Time is added only while it attacks and is not held, since the earlier tests cut the line
  // short. Stop leaves t as it is, so the next attack goes on from there.
  if (!attacking || IsHeld() || (t += engine::DeltaTime()) <= bulletInterval) return;
  t = 0;
  // Turned by 30 degrees, this gives 120, and an angle of -90 brings the shot back to 30.
  const float fromRight = std::abs(Utils::Get180Anlge(transform.Angle() + 90));
  Bullet& drop = SpawnBullet(gunPos->transform.Position());
  BulletService::ShotBullet(*this, drop, bulletSpeed, fromRight + angle);
  OnShot.Raise(drop);
}

void EndlessGun::Stop() {
  StopRoutines();
  isShooting = false;
}

void EndlessGun::OnDisabled() {
  Stop();
  GunWeapon::OnDisabled();
}

void TowerCircleWeaponNew::Fields(engine::FieldList& f) {
  EndlessGun::Fields(f);
  f("attackTime", attackTime)("attackDelay", attackDelay)("minInterval", minInterval)("maxInterval", maxInterval);
  f("minBulletSpeed", minBulletSpeed)("maxBulletSpeed", maxBulletSpeed);
}

void TowerCircleWeaponNew::Attack() {
  // A repeated Attack while the cycle runs does nothing, so two sprays never overlap.
  if (cycle.IsDone()) cycle = Run(Cycle());
}

engine::Routine TowerCircleWeaponNew::Cycle() {
  for (;;) {
    engine::PlayOnce(gunSfx);
    for (float elapsed = 0; elapsed < attackTime;) {
      const float gap = engine::RandomFloat(minInterval, maxInterval);
      const float speed = engine::RandomFloat(minBulletSpeed, maxBulletSpeed);
      const auto direction = static_cast<float>(engine::RandomInt(0, 360));
      BulletService::ShotBullet(*this, SpawnBullet(transform.Position()), speed, direction);
      co_await engine::Seconds(gap);
      // Counts at least a frame for each bullet, so the spray still ends when both intervals are
      // 0. An attackTime of 1 then gives about sixty bullets.
      elapsed += std::max(gap, LEAST_GAP);
    }
    co_await engine::Seconds(attackDelay);
  }
}

}  // namespace ZD
