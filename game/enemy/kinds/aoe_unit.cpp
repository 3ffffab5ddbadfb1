/*
 * Bursts a unit on death and hurts what stands around it. Die raises OnDie, then Explode sorts the
 * rings, picks the victims at once and starts a routine that hurts them ring by ring, lights the
 * fire and only then despawns the object, which is hidden meanwhile. Enabling shows it again and,
 * after a death, runs Init anew to take its stats from the record times the global multipliers.
 */
#include "game/enemy/kinds/aoe_unit.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/routine.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/battle_targets.h"

namespace ZD {

static const engine::Registered<AOEUnit> registered;
static const engine::Registered<AOEBomb> registeredBomb;
static const engine::Registered<AoeDamageBomb> registeredDamageBomb;

void AOEUnit::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f("Damage", Damage)("PlayerDamageRatio", PlayerDamageRatio)("DamageRadius", DamageRadius);
  f("EffectedLayers", EffectedLayers)("stats", stats)("OnDie", OnDie)("OnHpChanged", OnHpChanged);
  fire.Fields(f);
}

void AOEUnit::OnTaken(const engine::Component& original) {
  GameUnit::OnTaken(original);
  needInitStats = true;
}

void AOEUnit::OnEnabled() {
  if (!IsInitialize) Init();
  died = false;
  // Init may have used the flag up; raised again, it lets the Init after the next death read the
  // stats.
  needInitStats = true;
  Show(true);
}

void AOEUnit::OnDisabled() {
  GameUnit::OnDisabled();
  // Listeners added in this life would otherwise hear of the next.
  OnDie.Clear();
  OnHpChanged.Clear();
}

void AOEUnit::Init() {
  GameUnit::Init();
  if (stats && needInitStats) InitWithStats(*stats);
  IsInitialize = true;
}

void AOEUnit::InitWithStats(const EnemyStats& record) {
  const GameMultiplier& multiplier = GameMultiplier::GetInstance();
  Damage = record.Damage * multiplier.Damage;
  SetHP(record.HP * multiplier.HP);
  SetCurrentHp(HP());
  needInitStats = false;
  OnInitStats.Raise(*this);
}

void AOEUnit::TakeDamage(float value, bool needCalculateReduceDamage) {
  GameUnit::TakeDamage(value, needCalculateReduceDamage);
  OnHpChanged.Raise(CurrentHp(), HP());
}

void AOEUnit::Die() {
  if (died) return;
  // Set before the burst, so that damage which comes back to this unit can't set it off twice.
  died = true;
  IsInitialize = false;
  GameUnit::Die();
  OnDie.Raise();
  Explode();
  Show(false);
}

void AOEUnit::Explode() {
  if (DamageRadius.empty()) {
    engine::LogError(object.Path() + ": Add DamageRadius!");
    return Despawn();
  }
  // FindVictims relies on this order: the last ring gives the search radius, and the first that
  // accepts a unit takes it.
  std::ranges::stable_sort(DamageRadius, {}, &DamageRadiusData::Radius);
  Run(HurtRingByRing(FindVictims()));
}

void AOEUnit::Show(bool whole) {
  if (Icon) Icon->SetActive(whole);
  if (HitCollider2D) HitCollider2D->SetEnabled(whole);
}

AOEUnit::Victims AOEUnit::FindVictims() const {
  Victims victims(DamageRadius.size());
  const engine::Vec2 here = transform.Position();
  for (engine::Collider* collider : engine::InCircle(here, DamageRadius.back().Radius, EffectedLayers, &object)) {
    GameUnit* unit = GameUnit::Of(*collider);
    if (!unit) continue;
    const float dis2 = (engine::Vec2(collider->transform.Position()) - here).SquaredLength();
    size_t ring = 0;  // the last one also takes what only reaches into it
    while (ring + 1 < victims.size() && !DamageRadius[ring].CanTakeDamage(dis2)) ++ring;
    victims[ring].emplace_back(unit);
  }
  return victims;
}

// Takes the victims by value, as the routine outlives Explode. Delays add up: with 0.1 and 0.2 the
// second ring hurts after 0.3. A ring without damage is skipped together with its delay.
engine::Routine AOEUnit::HurtRingByRing(Victims victims) {
  for (size_t ring = 0; ring < victims.size(); ++ring) {
    if (DamageRadius[ring].DamageRatio <= 0) continue;
    co_await engine::Seconds(DamageRadius[ring].DelayTime);
    for (const auto& victim : victims[ring]) {
      if (!victim) continue;
      // With a damage of 10, a ring at 0.5 and a PlayerDamageRatio of 0.2, the vehicle is dealt 1
      // and others 5.
      const float share = BattleTargets::Current().Vehicle == victim.Get() ? PlayerDamageRatio : 1;
      victim->TakeDamage(Damage * DamageRadius[ring].DamageRatio * share, true);
    }
  }
  fire.Light(transform.Position(), DamageRadius.back().Radius);
  Despawn();
}

void AOEBomb::OnEnter(engine::Collider& other) {
  if (other.object.HasTag(Constant::TAG_PLAYER)) Die();
}

void AoeDamageBomb::Fields(engine::FieldList& f) {
  AOEBomb::Fields(f);
  f("detectRange", detectRange);
}

}  // namespace ZD
