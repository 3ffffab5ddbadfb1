#include "game/vehicle/bullets/tank_bullet.h"

#include "engine/physics/collider.h"
#include "engine/physics/layers.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/random_picks.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/drones/drone_ship.h"
#include "game/vehicle/unit_kind.h"

namespace ZD {

static const engine::Registered<TankBullet> registered;

void TankBullet::SetSource(BaseTank& vehicle) {
  tank = vehicle;
  peircingCount = vehicle.bulletStats.stats_piercing_shot.piercingNum;
  IsThroughTarget = false;  // its last flight may have left it on
}

void TankBullet::SetSource(DroneShip& ship) { drone = ship; }

const BulletStats* TankBullet::Stats() const { return hasStats && tank ? &tank->bulletStats : nullptr; }

void TankBullet::OnDisabled() {
  BaseBullet::OnDisabled();
  tank = nullptr;
  drone = nullptr;
  hasStats = false;
}

void TankBullet::OnEnter(engine::Collider& other) {
  static const engine::LayerMask walls{Constant::LAYER_OBSTACLE, Constant::LAYER_OBSTACLE_GROUND};
  const bool isWall = walls.Has(other.object.Layer());
  if (!isWall && other.object.HasTag(Constant::TAG_DAMAGE_OBSTACLE)) return;
  if (drone && !GameUnit::Of(other)) return;  // drones shoot over walls

  PlayFx(other);
  const bool isUnit = !isWall && !other.object.HasTag(Constant::TAG_OBSTACLE_COVER);
  if (isUnit) {
    Strike(other);
    EventHitCollider.Raise();
  }
  AfterHit(isUnit);
}

void TankBullet::AfterHit(bool) {
  if (!IsThroughTarget) Despawn();
}

void TankBullet::Strike(const engine::Collider& other) {
  if (GameUnit* unit = GameUnit::Of(other); unit && unit->IsAlive() && unit->CanBeAttacked) HitUnit(*unit);
}

void TankBullet::HitFromDrone(GameUnit& unit) {
  float damage = Damage;
  if (hasStats) AddCritical(unit, drone->bulletStats, damage);
  if (GameplayManager::IsRunning()) unit.TakeDamage(damage, true);
}

void TankBullet::HitUnit(GameUnit& unit) {
  if (drone) return HitFromDrone(unit);
  const BulletStats* stats = Stats();
  if (tank && (unit.IsEnemy() || unit.IsBoss())) tank->EventAttackUnit.Raise(unit);
  const float damage = stats ? DamageFor(unit, *stats) : Damage;
  if (GameplayManager::IsRunning()) unit.TakeDamage(damage, true);
  if (tank && unit.IsEnemy() && !unit.IsAlive()) tank->EventKillUnit.Raise(unit);
  if (stats) ExcuteSubstats(unit, *stats);
}

bool TankBullet::IsCritical(const CommonBulletStats& stats) { return Utils::Chance(stats.CritDamageRate.Value()); }

void TankBullet::AddCritical(GameUnit& unit, const CommonBulletStats& stats, float& damage) {
  if (!IsCritical(stats)) return;
  unit.isReceiveCritDamage = true;
  damage += damage * stats.CritDamageChance;
}

float TankBullet::DamageFor(GameUnit& unit, const BulletStats& stats) {
  float damage = Damage;
  if ((unit.IsEnemy() || unit.IsBoss()) && unit.CurrentHp() == unit.HP())
    stats.increaseDamage_Conditional_EnemyFullHp.Excute(damage);
  if (const UnitAttribute* more = stats.IncreaseDamageEnemyType.Find(KindOf(unit)))
    damage += damage * more->ValuePercent() + more->ValueCount();
  AddCritical(unit, stats, damage);
  Execute_PiercingShot(stats.stats_piercing_shot, damage);
  return damage + stats.increaseDamage_Enemy_ConditionHPEnemy.GetValueIncrease(unit, damage);
}

// Each unit that it has gone through takes some of its force.
void TankBullet::Execute_PiercingShot(const PiercingShot_Stats& piercing, float& damage) {
  IsThroughTarget = peircingCount > 0;
  if (!IsThroughTarget) return;
  damage -= damage * static_cast<float>(piercing.piercingNum - peircingCount) * piercing.reduceDamage;
  --peircingCount;
}

void TankBullet::ExcuteSubstats(GameUnit& unit, const BulletStats& stats) {
  if (unit.IsEnemy() && !unit.IsBoss()) stats.killEnemyOneShot.Excute(unit);
  if (unit.IsEnemy() && !unit.IsAlive() && stats.subStats_RecoverHp_EnemyDie.CanReceive())
    stats.subStats_RecoverHp_EnemyDie.Excute(*tank);
}

}  // namespace ZD
