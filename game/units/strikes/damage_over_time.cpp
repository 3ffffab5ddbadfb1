/*
 * Hurts the unit that an effect sits on, by two kinds of clock. Poison and flame count frame time
 * in OnFrame against the interval and duration from SetValue, while bleeding runs a routine that
 * waits a second between hits. Both go through Hurt and end once the unit is dead or lost.
 */
#include "game/units/strikes/damage_over_time.h"

#include "engine/time/clock.h"
#include "game/battle/effects/pool_manager.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<EffectSkill_PoisonStrike> registeredPoison;
static const engine::Registered<EffectSkill_FlameStrike> registeredFlame;
static const engine::Registered<EnemySubEffect_PoisonEffect> registeredVehiclePoison;
static const engine::Registered<EffectSubstats_BleedingHP> registeredBleeding;

void DamageOverTime::SetValue(float damage, float interval, float seconds) { ticks = {damage, interval, seconds}; }

void DamageOverTime::OnDisabled() {
  EffectSkill::OnDisabled();
  // Flame carries the interval count over in SetValue, so a reused effect would otherwise start
  // with time left from its last unit.
  ticks = {};
}

void DamageOverTime::OnFrame() {
  if (!HasUnit()) return Despawn();
  if (!BattleTargets::IsRunning()) return;
  ticks.timeExcuteCounter += engine::DeltaTime();
  // The duration is checked before the tick, and the interval count restarts from 0 without its
  // overshoot. With interval 1, duration 3 and frames of 0.25 s, hits fall at 1.25 and 2.5, and
  // the effect goes at 3.25.
  if (ticks.timeExcuteCounter > ticks.timeExcute) return Despawn();
  ticks.timeTimeInterval += engine::DeltaTime();
  if (ticks.timeTimeInterval <= ticks.intervalExcute) return;
  ticks.timeTimeInterval = 0;
  if (PoolManager::Instance) ShowText(ticks.damage, cachedUnit->transform.Position());
  Hurt(*cachedUnit, ticks.damage);
}

void DamageOverTime::ShowText(float damage, const engine::Vec3& place) {
  PoolManager::Instance->ShowTextSkill_PoisonStrike(damage, place);
}

void EffectSkill_FlameStrike::SetValue(float damage, float interval, float seconds) {
  // The duration count restarts but the interval count is kept. With an interval of 1 s and a new
  // hit every 0.5 s, clearing both would mean that no tick ever came.
  ticks = {damage, interval, seconds, 0, ticks.timeTimeInterval};
}

void EffectSkill_FlameStrike::ShowText(float damage, const engine::Vec3& place) {
  PoolManager::Instance->ShowTextSkill_FlameStrike(damage, place);
}

void EffectSubstats_BleedingHP::ExcuteEffect(GameUnit& unit) {
  // A second routine would double the leak. The running one reads percentMinusHp on each pass, so
  // a new share counts from its next hit.
  if (cachedUnit) return;
  EffectSkill::ExcuteEffect(unit);
  Run(Bleed());
}

engine::Routine EffectSubstats_BleedingHP::Bleed() {
  while (HasUnit()) {
    const float damage = cachedUnit->HP() * percentMinusHp;
    if (PoolManager::Instance)
      PoolManager::Instance->ShowTextSkill_BleedingHp(damage, cachedUnit->transform.Position());
    Hurt(*cachedUnit, damage);
    co_await engine::Seconds(1);
  }
}

}  // namespace ZD
