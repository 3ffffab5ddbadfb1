// How the vehicle is hurt, heals and comes back.
#include <algorithm>
#include <utility>

#include "engine/time/timer.h"
#include "game/battle/effects/base_effect.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/random_picks.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/tank_animation.h"
#include "game/vehicle/unit_kind.h"

namespace ZD {

static constexpr float SECONDS_IMMORTAL_AFTER_REVIVAL = 3;

void BaseTank::TakeDamage(float value, bool needCalculateReduceDamage) {
  if (!GameplayManager::IsRunning() || isImmortaling) return;
  if (const float evasion = tankStats.Evasion.ValueCount(); evasion > 0 && Utils::Chance(evasion)) {
    if (PoolManager::Instance) PoolManager::Instance->ShowTextMiss(transform.Position());
    return;
  }
  if (needCalculateReduceDamage)
    value -= value * tankStats.ReduceDamage.ValuePercent() + tankStats.ReduceDamage.ValueCount();
  Hurt(value);
}

void BaseTank::Hurt(float value) {
  value = std::max(value, 0.0f);  // the best protection doesn't heal
  tankAnimation->Hit();
  GameUnit::TakeDamage(value, true);
  GrowWithLoss(value);
}

void BaseTank::TakeDamage(float value, GameUnit* source) { TakeDamagePoision(value, source, true); }

void BaseTank::TakeDamagePoision(float value, GameUnit* source, bool checkPoision) {
  if (source) value = GetValueDamageNormal(value, *source);
  TakeDamage(value, false);
  EventReceiveDamage.Raise(source, value, checkPoision);
}

void BaseTank::TakeTrueStrike(float value, GameUnit* source) {
  if (!source) return;
  value = GetValueDamageNormal(value, *source);
  if (isImmortaling) return;
  Hurt(value);
  EventReceiveDamage.Raise(source, value, true);
}

// What is left of a hit after all that protects from it, some of which goes back to who dealt it.
float BaseTank::GetValueDamageNormal(float value, GameUnit& source) {
  float percent = tankStats.ReduceDamage.ValuePercent(), flat = tankStats.ReduceDamage.ValueCount();
  if (const UnitAttribute* more = tankStats.ReduceDamageEnemyType.Find(KindOf(source))) {
    percent += more->ValuePercent();
    flat += more->ValueCount();
  }
  value -= percent * value + flat;
  const bool canReflect = !source.IsBoss() && source.IsAlive() && source.InforType != EInforTypeChoice::NONE &&
                          source.InforType != EInforTypeChoice::OTHER;
  const UnitAttribute& reflected = tankStats.damageReflectUnit;
  if (const float back = value * reflected.ValuePercent() + reflected.Value(); canReflect && back > 0)
    source.TakeDamage(back, true);
  return value;
}

void BaseTank::AddCurrentHp(float addHp) {
  GameUnit::AddCurrentHp(addHp);
  if (PoolManager::Instance) PoolManager::Instance->ShowTextBattleEnemy(addHp, true, transform.Position());
  CountLossAnew();
  if (GameplayManager::Instance) GameplayManager::Instance->CanHideWarning();
}

// --- Skills that make it stronger with each lost hit point

// What a loss adds to the bonus.
static float Step(LostHpBonus& bonus, float lostShare) {
  if (bonus.cachedValue >= bonus.maxPercent || bonus.PercentHpConditional <= 0) return 0;
  const float before = bonus.cachedValue;
  bonus.cachedValue = std::min(before + lostShare * bonus.Value() / bonus.PercentHpConditional, bonus.maxPercent);
  return bonus.cachedValue - before;
}

void BaseTank::GrowWithLoss(float lostHp) {
  const float share = lostHp / HP();
  const float rage = Step(tankStats.UnitStats_Rage, share);
  unitAttribute.Damage.UpdateValuePercent(rage);
  UpdateAttackPercentBonusStats(rage);
  tankStats.AttackSpeed.UpdateValuePercent(Step(tankStats.UnitStats_Berserker, share));
}

void BaseTank::CountLossAnew() {
  const float rage = std::exchange(tankStats.UnitStats_Rage.cachedValue, 0);
  unitAttribute.Damage.UpdateValuePercent(-rage);
  UpdateAttackPercentBonusStats(-rage);
  tankStats.AttackSpeed.UpdateValuePercent(-std::exchange(tankStats.UnitStats_Berserker.cachedValue, 0));
  GrowWithLoss(HP() - CurrentHp());
}

// --- Death and what follows

void BaseTank::Die() {
  if (effectDie) Utils::Spawn(*effectDie, transform.Position()).Play(transform.Position());
  GameUnit::Die();
}

void BaseTank::Revival(float percentHp) {
  canMove = true;
  SetCurrentHp(HP() * percentHp);
  CountLossAnew();
  GameplayManager::Instance->CanHideWarning();
  SoundManager::PlaySoundFx(fxSoundRevival);
  isImmortaling = true;
  ShowRevival(true);
  disposables.Add(engine::After(SECONDS_IMMORTAL_AFTER_REVIVAL, {this, [this] {
                                                                   isImmortaling = false;
                                                                   ShowRevival(false);
                                                                 }}));
}

void BaseTank::ShowRevival(bool on) {
  for (const auto& effect : {fxRevival, fxAfterRevival})
    if (effect) effect->SetActive(on);
}

void BaseTank::SetImmortaling(bool on, float delay) {
  isImmortaling = on;
  if (on && fxAfterRevival) fxAfterRevival->SetActive(true);
  disposables.Add(engine::After(delay, {this, [this] {
                                          if (isImmortaling && fxAfterRevival) fxAfterRevival->SetActive(false);
                                          isImmortaling = !isImmortaling;
                                        }}));
}

}  // namespace ZD
