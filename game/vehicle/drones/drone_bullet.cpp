/*
 * Works out what a drone's bullet does to the unit it touches, from strikes and damage to shrapnel
 * and the effect shown. The stats are read from the drone at the moment of the hit, so a change
 * made while the bullet flies still counts. The steps are separate methods, which derived bullets
 * call in orders of their own.
 */
#include "game/vehicle/drones/drone_bullet.h"

#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"
#include "game/units/strikes/strikes.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/bullets/hit_bazoka_effect.h"
#include "game/vehicle/drones/drone_ship.h"

namespace ZD {

static const engine::Registered<DroneBullet> registered;
static const engine::Registered<DroneBazokaBullet> registeredBazoka;

void DroneBullet::InitBulletStats(DroneShip& drone) { statsOwner = drone; }
const DroneBulletStats* DroneBullet::Stats() const { return statsOwner ? &statsOwner->bulletStats : nullptr; }

void DroneBullet::OnDisabled() {
  BaseBullet::OnDisabled();
  // Without this, a bullet put to use again could bring along the stats of the drone that fired it
  // before.
  statsOwner = nullptr;
}

GameUnit* DroneBullet::Touch(engine::Collider& other) {
  // The contact is noted even for hazards, and before PlayFx, which hands it on to the blast of a
  // bazooka bullet.
  colliderImpact = other;
  return IsHazard(other) ? nullptr : GameUnit::Of(other);
}

engine::Vec2 DroneBullet::MiddleOf(const engine::Collider& struck) {
  return struck.ClosestPoint(struck.transform.Position());
}

void DroneBullet::OnEnter(engine::Collider& other) {
  GameUnit* unit = Touch(other);
  if (!unit) return;
  const engine::Vec2 impact = MiddleOf(other);
  // With a Damage of 100 and a critical share of 0.5 the hit is 150, while flame and poison still
  // reckon with 100.
  const float critical = CriticalShare(), damage = Damage * (1 + critical);
  Excute_FlameAndPoison(*unit, Damage);
  Excute_IceStrike(*unit);
  if (critical > 0) unit->ReceiveCritDamage();
  if (BattleTargets::IsRunning()) unit->TakeDamage(damage, true);
  // This must follow TakeDamage, since it acts only on a unit that is already dead.
  Execute_Terrorist(*unit, damage);
  PlayFx(impact);
  EndUnlessThrough();
}

float DroneBullet::CriticalShare() const {
  // Each call rolls again, so a hit must call this once and keep the answer.
  return Stats() && Utils::Chance(Stats()->CritDamageRate.ValueCount()) ? Stats()->CritDamageChance : 0;
}

void DroneBullet::Excute_FlameAndPoison(GameUnit& unit, float damage) const {
  const DroneBulletStats* stats = Stats();
  if (!stats || !Strikes::CanCarry(unit)) return;
  if (stats->stats_flame_strike.CanExcute()) Strikes::Flame(unit, stats->stats_flame_strike, damage);
  if (stats->stats_poison_strike.CanExcute()) Strikes::Poison(unit, stats->stats_poison_strike, damage);
}

void DroneBullet::Excute_IceStrike(GameUnit& unit) const {
  if (Stats()) Stats()->iceSkill_Stats.Excute(unit);
}

void DroneBullet::Execute_Terrorist(GameUnit& unit, float damage) const {
  if (!unit.IsAlive() && Stats() && AsEnemy(&unit) && Stats()->stats_terrorist.CanExcute())
    Strikes::Terrorist(unit, Stats()->stats_terrorist, damage, "Skills/EffectSkill_Drone Terrorist");
}

void DroneBazokaBullet::PlayFx(engine::Vec2 point) {
  constexpr float BLAST = 0.05f;  // of its damage
  auto& effect = Utils::Spawn(effectHit->object, point).Need<HItBazokaEffect>();
  // A bullet of 100 damage makes a blast of 5.
  effect.SetDamage(Damage * BLAST);
  effect.Play(point);
  effect.TakeDamageArea(colliderImpact.Get());
}

}  // namespace ZD
