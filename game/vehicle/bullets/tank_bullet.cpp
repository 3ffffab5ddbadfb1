/*
 * Carries the vehicle's source and stats through a flight and turns a contact into damage and side
 * effects. OnEnter sorts the contact and gives a target to HitUnit, which tells the vehicle,
 * applies ice and shock to a foe, works out the damage, deals it, and then sees to a kill and to
 * healing. SetSource and one of the two stats setters fill the shared shot record beforehand.
 * OnDisabled empties it, so a bullet that is used again must be set up again.
 */
#include "game/vehicle/bullets/tank_bullet.h"

#include "engine/physics/collider.h"
#include "game/battle/spawners/enemy_spawner.h"
#include "game/core/utils/random_picks.h"
#include "game/profile/player.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"
#include "game/units/strikes/strikes.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<TankBullet> registered;
static const engine::Registered<NormalBullet> registeredNormal;
static const engine::Registered<MachineGunBullet> registeredMachineGun;
static const engine::Registered<FlamingGunBullet> registeredFlaming;

// --- What it carries

void TankBullet::SetSource(BaseTank& vehicle) { shot.tank = vehicle; }

void TankBullet::CopyBulletStats(BaseTank& vehicle) {
  // This call freezes the critical values, but it also clears statsOwner and keeps a bare pointer
  // into the vehicle. The two lines below must therefore follow it, not precede it.
  SetBulletStats(vehicle.bulletStats);
  shot.ownStats = nullptr;  // the vehicle may go before the bullet does
  shot.statsOwner = vehicle;
}

void TankBullet::SetBulletStats(const BulletStats& record) {
  shot.statsOwner = nullptr;
  shot.ownStats = &record;
  shot.critRate = record.CritDamageRate.Value();
  // Despite its name this is the extra share of damage, not a probability: 0.5 turns 40 into 60 in
  // Execute_CritDamageRate.
  shot.critDamage = record.CritDamageChance;
}

// With neither an owner nor a record the result is null, and HitUnit then deals the bare Damage
// without any skill.
const BulletStats* TankBullet::Stats() const { return shot.statsOwner ? &shot.statsOwner->bulletStats : shot.ownStats; }

// Needs SetSource first, as it reads through shot.tank unchecked.
void TankBullet::ApplySkillStats() { shot.peircingCount = shot.tank->bulletStats.stats_piercing_shot.piercingNum; }

void TankBullet::Dispose() { shot = {}; }

void TankBullet::OnDisabled() {
  BaseBullet::OnDisabled();
  Dispose();
}

// --- A contact

void TankBullet::OnEnter(engine::Collider& other) {
  colliderImpact = other;
  const EStruck kind = KindOfContact(other);
  if (kind == EStruck::Hazard) return;
  PlayFx(ImpactPoint(other));
  if (kind != EStruck::Target) return AfterObstacle();
  // HitUnit has to come before AfterTarget, because Execute_PiercingShot sets IsThroughTarget
  // within it.
  HitUnit(other);
  ExcuteHitCollider();
  AfterTarget();
}

GameUnit* TankBullet::Victim(const engine::Collider& struck) {
  GameUnit* unit = GameUnit::Of(struck);
  return unit && unit->IsAlive() && unit->CanBeAttacked ? unit : nullptr;
}

// --- The chain of a hit

// Flames and poison go by the garage's numbers for vehicle and gun, not by those of the battle.
static float AttackAtHome() {
  // A missing vehicle or an empty slot 0 counts as 0.
  const auto tank = Player::Instance->GetCurrentTank();
  const auto gun = Player::Instance->GetEquipmentWearing(0);
  return (tank ? tank->GetAtk() : 0) + (gun ? gun->GetStats() : 0);
}

void TankBullet::HitUnit(const engine::Collider& struck) {
  GameUnit* unit = Victim(struck);
  if (!unit) return;
  const BulletStats* stats = Stats();
  if (IsFoe(*unit) && shot.tank) shot.tank->EventAttackUnit.Raise(*unit);
  if (IsFoe(*unit) && stats) {
    stats->iceSkill_Stats.Excute(*unit);
    Execute_ShockStrike(*unit, *stats);
  }
  const float damage = stats ? DamageFor(*unit, *stats) : Damage;
  Hurt(*unit, damage);
  // Victim lets only living units in, so one that is dead here fell during this very hit and its
  // kill is reported once.
  if (!unit->IsAlive() && AsEnemy(unit)) ExecuteKill(*unit, stats, damage);
  if (stats) ExcuteSubstats(*unit, *stats);
}

float TankBullet::DamageFor(GameUnit& unit, const BulletStats& stats) {
  // The order matters, since each step works on the result of the one before. With Damage 100,
  // Sharpness 1 and a bonus of 20 percent plus 5 against this kind, thunder gets 125; a critical
  // hit of 0.5 then makes it 187.5, and only after that does piercing take its part.
  float damage = Damage * Sharpness();
  if (IsFoe(unit) && unit.CurrentHp() == unit.HP()) stats.increaseDamage_Conditional_EnemyFullHp.Excute(damage);
  if (const EEnemyType kind = KindOf(unit); kind != EEnemyType::None)
    if (const UnitAttribute* more = stats.IncreaseDamageEnemyType.Find(kind))
      damage += damage * more->ValuePercent() + more->ValueCount();
  if (TakesStrikes(unit)) {
    if (stats.stats_flame_strike.CanExcute())
      Strikes::Flame(unit, stats.stats_flame_strike, AttackAtHome() * Sharpness());
    if (stats.stats_poison_strike.CanExcute())
      Strikes::Poison(unit, stats.stats_poison_strike, AttackAtHome() * Sharpness());
  }
  // Asks CanCarry and not TakesStrikes, so a kind that overrides the latter changes flame and
  // poison but not thunder.
  if (Strikes::CanCarry(unit) && stats.stats_thunder_strike.CanExcute())
    Strikes::Thunder(unit, stats.stats_thunder_strike, damage);
  Execute_CritDamageRate(unit, damage);
  Execute_PiercingShot(stats, damage);
  return damage + stats.increaseDamage_Enemy_ConditionHPEnemy.GetValueIncrease(unit, damage);
}

bool TankBullet::TakesStrikes(const GameUnit& unit) const { return Strikes::CanCarry(unit); }

void TankBullet::Execute_ShockStrike(GameUnit& unit, const BulletStats& stats) { stats.shockStrike_Stats.Excute(unit); }

bool TankBullet::IsCritical() { return Utils::Chance(shot.critRate); }

void TankBullet::Execute_CritDamageRate(GameUnit& unit, float& damage) {
  if (!IsCritical()) return;
  unit.ReceiveCritDamage();
  damage += damage * shot.critDamage;
}

// Each unit that it has gone through takes some of its force; the one that stops it takes it all.
void TankBullet::Execute_PiercingShot(const BulletStats& stats, float& damage) {
  const PiercingShot_Stats& piercing = stats.stats_piercing_shot;
  // With piercingNum 3 and reduceDamage 0.2 the first unit takes 100 percent, the second 80 and
  // the third 60. The fourth finds the count at 0 and takes the full damage.
  IsThroughTarget = shot.peircingCount > 0;
  if (!IsThroughTarget) return;
  damage -= damage * static_cast<float>(piercing.piercingNum - shot.peircingCount) * piercing.reduceDamage;
  --shot.peircingCount;
}

void TankBullet::Hurt(GameUnit& unit, float damage) {
  // Once the battle no longer runs, a hit still goes through its whole chain but takes no health.
  if (BattleTargets::IsRunning()) unit.TakeDamage(damage, true);
}

void TankBullet::ExecuteKill(GameUnit& unit, const BulletStats* stats, float damage) {
  if (stats) {
    stats->killEnemy_init_machineGun.Excute(unit);
    if (stats->stats_terrorist.CanExcute())
      Strikes::Terrorist(unit, stats->stats_terrorist, damage * Sharpness(), "Skills/EffectSkill_Terrorist");
  }
  if (shot.tank) shot.tank->EventKillUnit.Raise(unit);
}

void TankBullet::ExcuteSubstats(GameUnit& unit, const BulletStats& stats) {
  const bool isEnemy = AsEnemy(&unit);
  if (isEnemy && unit.IsAlive()) stats.killEnemyOneShot.Excute(unit);
  // IsAlive is asked anew, so a unit that died in the line above would heal the vehicle too.
  if (unit.IsAlive() || !shot.tank || !stats.subStats_RecoverHp_EnemyDie.CanReceive()) return;
  if (isEnemy || dynamic_cast<EnemySpawner*>(&unit)) stats.subStats_RecoverHp_EnemyDie.Excute(*shot.tank);
}

}  // namespace ZD
