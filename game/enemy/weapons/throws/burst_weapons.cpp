/*
 * Launches a shell and, when it reports its end, fires fans of bullets from that place. The two
 * launchers differ in the shell: the cannon lobs one at a living target, the firework goes a set
 * distance along the weapon's up direction. Each hangs a callback on its shell, which leads
 * through Land or Burst to SubAttack and so to the FireFans routine. The fragments use the
 * weapon's ordinary bullet settings, while the shells have a prefab, speed and damage factor of
 * their own.
 */
#include "game/enemy/weapons/throws/burst_weapons.h"

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/enemy/bullets/explosives/cannon_ball.h"
#include "game/enemy/weapons/bullet_service.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<ParabolCannon> registeredCannon;
static const engine::Registered<FireworkLauncher> registeredFirework;

void BurstWeapon::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  f("rowWay", rowWay)("numWay", numWay)("timeBetweenWay", timeBetweenWay);
  f("angleBetweenBullet", angleBetweenBullet)("subAttackExplosion", subAttackExplosion);
}

engine::Routine BurstWeapon::FireFans(engine::Vec2 place) {
  for (int row = 0; row < rowWay; ++row) {
    // Waits between fans but not before the first, so three fans at 0.1 seconds take 0.2 in all.
    if (row > 0 && timeBetweenWay > 0) co_await engine::Seconds(timeBetweenWay);
    // The facing is read again for each fan, so later ones follow a weapon that turns, though they
    // still start from the same place.
    const float middle = FanMiddle(SkillFacing(), numWay, angleBetweenBullet);
    for (int i = 0; i < numWay; ++i) FireFragment(place, engine::FanAngle(i, middle, angleBetweenBullet));
  }
  OnEndAttack.Raise(*this);
}

void BurstWeapon::FireFragment(engine::Vec2 place, float direction) {
  Bullet& fragment = SpawnBullet(place);
  fragment.Setup(*this, subBulletDistance, place);
  // The blast is copied into the callback and appears where the fragment really ended, be that at
  // full range or earlier.
  fragment.OnDestroy = [blast = subAttackExplosion](Bullet& ended) {
    if (blast) Utils::Spawn(*blast, ended.transform.Position());
  };
  BulletService::ShotBullet(*this, fragment, bulletSpeed, direction);
  OnShot.Raise(fragment);
}

void ParabolCannon::Fields(engine::FieldList& f) {
  BurstWeapon::Fields(f);
  f.Required("CannonBallPrefab", CannonBallPrefab)("CannonDamageMultiplier", CannonDamageMultiplier);
  // Data calls the fragments' range SubBulletDistance here and FireworkDistance in the launcher,
  // but both fill the same base field.
  f("CannonSpeed", CannonSpeed)("SubBulletDistance", subBulletDistance)("cannonExplosionClip", cannonExplosionClip);
  f("UseAttackWarning", UseAttackWarning)("AttackWarningPrefab", AttackWarningPrefab);
}

void ParabolCannon::UpdateTarget() {
  // The owner's target comes first, and the search by tag serves when that gives nothing. Once the
  // kept object is gone, the next call looks again.
  if (!target && Owner) target = Owner->Target.Get();
  if (target) return;
  target = object.world.FindTagged(Constant::TAG_PLAYER);
  if (target) engine::LogError("Owner or Target is null!");
}

void ParabolCannon::AttackWarning(bool show) {
  BurstWeapon::AttackWarning(show);
  // Hidden before anything is decided, so a repeated warning replaces the old mark and a call with
  // false just clears it.
  attackWarning.Hide();
  if (!UseAttackWarning || !show) return;
  UpdateTarget();
  if (const engine::Object* living = GameUnit::Living(target.Get()))
    attackWarning = Mark(AttackWarningPrefab, living->transform.Position());
}

void ParabolCannon::Attack() {
  UpdateTarget();
  const engine::Object* living = GameUnit::Living(target.Get());
  // With nobody alive to aim at, no ball is spawned.
  if (!living) return;
  auto& ball = Utils::Spawn(*CannonBallPrefab, transform.Position()).Need<ParabolCannonBall>();
  ball.damage = damage * CannonDamageMultiplier;
  ball.bulletSpeed = CannonSpeed;
  ball.OnExplosionCallback = {this, [this](Bullet& landed) { Land(landed); }};
  ball.Go(living->transform.Position());
  // CannonSpeed counts flights per second, so 0.5 means a landing after 2 seconds at any distance.
  MarkLanding(ball, living->transform.Position(), 1 / CannonSpeed);
}

void ParabolCannon::Land(Bullet& ball) {
  engine::PlayOnce(cannonExplosionClip);
  SubAttack(ball.transform.Position());
}

void ParabolCannon::OnDisabled() {
  BurstWeapon::OnDisabled();
  attackWarning.Hide();
}

void FireworkLauncher::Fields(engine::FieldList& f) {
  BurstWeapon::Fields(f);
  f.Required("FireworkBulletPrefab", FireworkBulletPrefab)("FireworkDamageMultiplier", FireworkDamageMultiplier);
  f("FireworkSpeed", FireworkSpeed)("ExplosionDistance", ExplosionDistance)("FireworkDistance", subBulletDistance);
  f("breakAttackExplosion", breakAttackExplosion)("HaveSubAttack", HaveSubAttack);
}

// It tells of an end before the launch, after it, and after the sparks.
void FireworkLauncher::Attack() {
  OnEndAttack.Raise(*this);
  const engine::Vec2 here = transform.Position(), top = here + transform.Up() * ExplosionDistance;
  auto& ball = Utils::Spawn(*FireworkBulletPrefab, here, transform.Angle()).Need<CannonBall>();
  ball.damage = damage * FireworkDamageMultiplier;
  ball.SetWeapon(*this);
  ball.bulletSpeed = FireworkSpeed;
  ball.OnDestroyCallback = {this, [this](engine::Vec2 place) { Burst(place); }};
  ball.SetDestination(top);
  // With the default distance of 5 and speed of 2, it arrives after 2.5 seconds.
  MarkLanding(ball, top, ExplosionDistance / FireworkSpeed);
  // Drops the shells that have ended, or the list would grow with every attack.
  std::erase_if(cannonBalls, [](const auto& flying) { return !flying; });
  cannonBalls.emplace_back(ball);
  OnShot.Raise(ball);
  OnEndAttack.Raise(*this);
}

void FireworkLauncher::Burst(engine::Vec2 place) {
  // The blast takes the weapon's scale and shows even when HaveSubAttack is off.
  if (breakAttackExplosion) Utils::Spawn(*breakAttackExplosion, place).transform.SetLocalScale(scale);
  if (HaveSubAttack) SubAttack(place);
}

void FireworkLauncher::OnDisabled() {
  BurstWeapon::OnDisabled();
  // Shells in the air outlast the launcher's disabling. Taking their callbacks away keeps them
  // from starting a burst on it; this must come before the list is cleared, which is the sole
  // record of them here.
  for (const auto& ball : cannonBalls)
    if (ball) ball->OnDestroyCallback = {};
  cannonBalls.clear();
}

}  // namespace ZD
