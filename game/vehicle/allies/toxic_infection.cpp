/*
 * Poisons a unit for a time, hurting it and its surroundings at intervals, and bursts if it dies
 * meanwhile. Of gives the unit its component, Setup hands over the effect that carries the dose,
 * and only then can RefreshSkill start the countdown, which reads it. OnFrame ticks as long as
 * cacheEffect is there.
 */
#include "game/vehicle/allies/toxic_infection.h"

#include "engine/time/clock.h"
#include "game/battle/effects/pool_manager.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/area_damage.h"
#include "game/vehicle/summon.h"

namespace ZD {

static const engine::Registered<InfoEffectToxic> registered;

void InfoEffectToxic::Fields(engine::FieldList& f) {
  f("layer", layer)("RangeEffect", RangeEffect)("effectHit", effectHit)("sizeFx", sizeFx);
}

InstallToxicEnemyAttack& InstallToxicEnemyAttack::Of(GameUnit& unit) {
  if (auto* known = unit.Get<InstallToxicEnemyAttack>()) return *known;
  auto& added = unit.object.Add<InstallToxicEnemyAttack>();
  added.owner = unit;
  // Hooked up only when the component is added; doing it with each infection would make one death
  // call Explode several times.
  unit.OnUnitDie.Add(&added, &InstallToxicEnemyAttack::Explode);
  return added;
}

void InstallToxicEnemyAttack::Setup(InfoEffectToxic& effect) {
  if (cacheEffect) Utils::Despawn(cacheEffect->object);
  cacheEffect = effect;
}

void InstallToxicEnemyAttack::RefreshSkill() {
  // Without this the older countdown would cut the new one short: 3 s renewed after 2 end at 5,
  // not at 3.
  StopRoutines();
  IsRunning() ? static_cast<void>(Run(Last())) : End();
}

engine::Routine InstallToxicEnemyAttack::Last() {
  co_await engine::Seconds(cacheEffect->dose.TimeExist);
  End();
}

void InstallToxicEnemyAttack::End() {
  StopRoutines();
  if (cacheEffect) Utils::Despawn(cacheEffect->object);
  timeCount = 0;
}

void InstallToxicEnemyAttack::OnFrame() {
  if (!cacheEffect) return;
  cacheEffect->transform.SetPosition(transform.Position());
  timeCount += engine::DeltaTime();
  if (timeCount > cacheEffect->dose.TimeIntervalPoison) Tick();
}

// The carrier is among those around it, too.
void InstallToxicEnemyAttack::Tick() {
  timeCount = 0;
  // Copied first, for the hit may kill the owner, whose death runs Explode and End; the check of
  // cacheEffect after the hit is there for that.
  const float damage = cacheEffect->dose.Damage;
  if (PoolManager::Instance) PoolManager::Instance->ShowTextSkill_PoisonStrike(damage, transform.Position());
  owner->isReceiveEffectDamage = true;
  owner->TakeDamage(damage, true);
  if (cacheEffect) DamageArea(transform.Position(), cacheEffect->RangeEffect, cacheEffect->layer, damage);
}

void InstallToxicEnemyAttack::Explode() {
  if (!cacheEffect) return;
  const InfoEffectToxic& effect = *cacheEffect;
  End();
  // The vehicle's attack at this moment counts, not the tick's damage: 200 with a PercentExplode
  // of 0.5 gives 100.
  const float damage = BaseTank::Current()->Damage() * effect.dose.PercentExplode;
  DamageArea(transform.Position(), effect.dose.RangeExplode, effect.layer, damage);
  PlayHitEffect(effect.effectHit, transform.Position(), effect.sizeFx);
}

}  // namespace ZD
