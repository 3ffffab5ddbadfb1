/*
 * One gun sprays gliding bullets in random directions; the other launches a rocket that leaves
 * resting bullets along its way. The launcher writes its times into the rocket before starting it,
 * and the rocket does the same for each bullet it drops.
 */
#include "game/bosses/zone_20/mini_boss_20_weapons.h"

#include "engine/time/random.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/weapons/bullet_service.h"

namespace ZD {

static const engine::Registered<MiniBoss20_RandomBullet_weapon> registeredBurst;
static const engine::Registered<MiniBoss20_BulletSkillSpawnBullet> registeredDrop;
static const engine::Registered<MiniBoss20_SpawnRocket> registeredRocket;
static const engine::Registered<MiniBoss20_SpawnBullet_weapon> registeredLauncher;

void MiniBoss20_RandomBullet_weapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("minBulletNumb", minBulletNumb)("maxBulletNumb", maxBulletNumb)("tweenCurve", tweenCurve);
}

void MiniBoss20_RandomBullet_weapon::Attack() {
  for (int left = engine::RandomInt(minBulletNumb, maxBulletNumb + 1); left > 0; --left) {
    // Whole degrees from 0 to 359, each drawn by itself, so two bullets may take the same way and
    // gaps may stay open.
    const engine::Vec2 direction = engine::Direction(static_cast<float>(engine::RandomInt(0, 360)));
    Glide(SpawnBullet(transform.Position()), direction * MaxDistance, bulletSpeed, tweenCurve);
  }
}

void MiniBoss20_BulletSkillSpawnBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("timeDespawn", timeDespawn)("Go", &MiniBoss20_BulletSkillSpawnBullet::Go);
}

// The time is read once, here, so timeDespawn must be set before the call.
void MiniBoss20_BulletSkillSpawnBullet::Go() {
  engine::After(timeDespawn, {this, [this] { Despawn(); }});
}

void MiniBoss20_SpawnRocket::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("miniBullet", miniBullet)("startDelay", startDelay)("spawnInterval", spawnInterval);
  f("miniBulletAliveTime", miniBulletAliveTime)("miniBulletDamageMultiple", miniBulletDamageMultiple);
}

// Has no end of its own and drops for as long as the rocket's routines run. The launcher's default
// times put the drops at 0.2, 2.2, 4.2 s and so on.
engine::Routine MiniBoss20_SpawnRocket::Drop() {
  co_await engine::Seconds(startDelay);
  for (;;) {
    auto& dropped = Utils::Spawn(*miniBullet, transform.Position());
    // Without a weapon the bullet skips Setup but still gets its damage and its time below.
    if (weapon) dropped.Setup(*weapon, MaxDistance(), transform.Position());
    // Set after Setup, so that the share is what counts: a rocket of 50 at 0.08 leaves bullets of
    // 4.
    dropped.damage = damage * miniBulletDamageMultiple;
    dropped.timeDespawn = miniBulletAliveTime;
    dropped.Go();
    co_await engine::Seconds(spawnInterval);
  }
}

void MiniBoss20_SpawnBullet_weapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("useParentRotation", useParentRotation)("timeStartSpawn", timeStartSpawn);
  f("spawnDelay", spawnDelay)("timeDespawn", timeDespawn);
}

void MiniBoss20_SpawnBullet_weapon::Attack() {
  auto& rocket = Utils::Spawn(*bulletTemplate, transform.Position()).Need<MiniBoss20_SpawnRocket>();
  rocket.Setup(*this, MaxDistance, transform.Position());
  rocket.startDelay = timeStartSpawn;
  rocket.spawnInterval = spawnDelay;
  rocket.miniBulletAliveTime = timeDespawn;
  // Drop reads startDelay as soon as it starts; set any later, the rocket's own 0 would count and
  // the first bullet would fall at the launcher.
  rocket.Go();
  BulletService::ShotBullet(*this, rocket, bulletSpeed, useParentRotation ? Facing() : -angle);
}

}  // namespace ZD
