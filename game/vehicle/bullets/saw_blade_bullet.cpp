/*
 * Flies a blade out and, if the vehicle's stats allow it, back again. The state of one flight sits
 * in way: SetSource fills in the permission, a turn marks the return, the first cut marks the
 * blade as blunted, and OnDisabled clears it all.
 */
#include "game/vehicle/bullets/saw_blade_bullet.h"

#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<SawBladGunBullet> registered;

void SawBladGunBullet::SetSource(BaseTank& vehicle) {
  TankBullet::SetSource(vehicle);
  way.canBulletComeback = vehicle.bulletStats.PercentDamage_BULLET_COME_BACK > 0;
}

void SawBladGunBullet::OnDisabled() {
  TankBullet::OnDisabled();
  way = {};
}

// --- Its way

void SawBladGunBullet::ComeBackStartPosition() {
  way.isComingStartPos = true;
  TurnBack();
}

void SawBladGunBullet::OnFar() { way.canBulletComeback && !way.isComingStartPos ? ComeBackStartPosition() : Despawn(); }

void SawBladGunBullet::AfterTarget() {
  // With the skill, units don't end the flight, so the blade can still cut others and return.
  if (!way.canBulletComeback) EndUnlessThrough();
}

void SawBladGunBullet::AfterObstacle() {
  // An obstacle turns the blade on its way out and ends it on its way back.
  if (!IsThroughTarget) way.isComingStartPos ? Despawn() : ComeBackStartPosition();
}

// --- Its cuts

void SawBladGunBullet::HitUnit(const engine::Collider& struck) {
  if (!Victim(struck)) return;
  TankBullet::HitUnit(struck);
  // Set after the cut, so that Sharpness still gives 1 for the first victim and the stats' share,
  // say 0.5, for later ones.
  way.isReduceDamage = true;
}

float SawBladGunBullet::Sharpness() const {
  return way.isReduceDamage && Stats() ? Stats()->PercentDamage_BULLET_COME_BACK : 1;
}

bool SawBladGunBullet::TakesStrikes(const GameUnit& unit) const { return IsFoe(unit); }

// Units don't stop a blade that comes back anyway; with this skill walls don't either.
void SawBladGunBullet::Execute_PiercingShot(const BulletStats& stats, float& /*damage*/) {
  IsThroughTarget = way.canBulletComeback && stats.stats_piercing_shot.piercingNum > 0;
}

// Also outside of the battle's time.
void SawBladGunBullet::Hurt(GameUnit& unit, float damage) {
  if (Stats() && IsFoe(unit)) Stats()->bleedingEnemyStats.Excute(unit);
  // Asked again here because the bleeding comes first and may change whether the unit lives.
  if (unit.IsAlive()) unit.TakeDamage(damage, true);
}

}  // namespace ZD
