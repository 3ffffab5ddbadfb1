/*
 * Runs one endless routine that waits, lets a random number of barrel pairs go, and waits again.
 * Each pair is a left and a right barrel, which get their timing, speed and damage from this
 * weapon. A barrel with a BombMover is then given a path and set rolling. The paths are relative
 * to the chute the barrel starts from, so every point in GetPath has the chute's position taken
 * off.
 */
#include "game/enemy/weapons/throws/boss_13_spawn_barrel_weapon_skill.h"

#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/movers/bomb_mover.h"
#include "game/enemy/bullets/explosives/time_bullet.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<Boss13SpawnBarrelWeaponSkill> registered;

using engine::RandomFloat;
using engine::Vec2;

constexpr Vec2 FURTHER_DOWN{0, -3};

void Boss13SpawnBarrelWeaponSkill::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("barrelPrefabs", barrelPrefabs);
  f.Required("leftSpawnPos", leftSpawnPos).Required("rightSpawnPos", rightSpawnPos);
  f("randomRadius", randomRadius)("randomCircleDistance", randomCircleDistance)("dynamicAngle", dynamicAngle);
  f("moveDoneDirection", moveDoneDirection)("startDelay", startDelay)("minRate", minRate)("maxRate", maxRate);
  f("minDelay", minDelay)("maxDelay", maxDelay)("minBarrelNumb", minBarrelNumb)("maxBarrelNumb", maxBarrelNumb);
  f("delayExplose", delayExplose)("timeAppear", timeAppear)("barrelMovingSpeed", barrelMovingSpeed);
  f("attacked", attacked);
}

void Boss13SpawnBarrelWeaponSkill::Attack() {
  // The flag is looked at here just to begin. Setting it while the routine runs does not stop it,
  // but changes the wait before the next run.
  if (!attacked && dropping.IsDone()) dropping = Run(DropBarrels());
}

engine::Routine Boss13SpawnBarrelWeaponSkill::DropBarrels() {
  while (true) {
    co_await engine::Seconds(attacked ? RandomFloat(minDelay, maxDelay) : startDelay);
    // The upper bound is left out: 3 and 5 give three or four pairs, so six or eight barrels.
    for (int pairs = engine::RandomInt(minBarrelNumb, maxBarrelNumb); pairs > 0; --pairs) {
      SpawnBarrel(true);
      SpawnBarrel(false);
      co_await engine::Seconds(RandomFloat(minRate, maxRate));
    }
  }
}

Vec2 Boss13SpawnBarrelWeaponSkill::Chute(bool isLeft) const {
  return (isLeft ? leftSpawnPos : rightSpawnPos)->transform.Position();
}

void Boss13SpawnBarrelWeaponSkill::SpawnBarrel(bool isLeft) {
  TimeBullet& barrel = Utils::Spawn(*barrelPrefabs, Chute(isLeft));
  barrel.weapon = this;
  barrel.timeTriggerBomb = delayExplose;
  barrel.timeAppear = timeAppear;
  barrel.bulletSpeed = bulletSpeed;
  barrel.damage = damage;
  barrel.Init();
  auto* mover = barrel.Get<BombMover>();
  if (!mover) return;
  mover->moveSpeed = barrelMovingSpeed;
  mover->Paths = GetPath(isLeft);
  mover->RunPath();
}

std::vector<engine::Vec3> Boss13SpawnBarrelWeaponSkill::GetPath(bool isLeft) const {
  Vec2 zone = Chute(false) + engine::Rotated({randomCircleDistance, 0}, dynamicAngle);
  // Mirrors the right zone about the owner, or about the weapon if it has none. With the owner at
  // x 1, a zone at x 4 becomes one at x -2.
  if (isLeft) zone.x = 2 * (Owner ? Owner->transform : transform).Position().x - zone.x;
  // The scatter is drawn anew for each barrel, so the two zones mirror each other but the exact
  // landing points need not.
  const Vec2 landing = zone + engine::RandomInCircle(randomRadius) - Chute(isLeft);
  if (moveDoneDirection == MoveDoneDirection::MoveDown) return {landing, landing + FURTHER_DOWN};
  // Without a target this case falls through to the landing point alone, the same path as
  // KeepDirection.
  if (moveDoneDirection == MoveDoneDirection::MoveToPlayer && OwnerTarget())
    return {landing, Vec2(OwnerTarget()->transform.Position()) - Chute(isLeft)};
  return {landing};
}

}  // namespace ZD
