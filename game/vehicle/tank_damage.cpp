// How the vehicle is hurt, heals and comes back.
#include <algorithm>

#include "engine/time/clock.h"
#include "engine/time/timer.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/random_picks.h"
#include "game/effects/base_effect.h"
#include "game/units/battle_targets.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/tank_animation.h"

namespace ZD {

static constexpr float SECONDS_IMMORTAL_AFTER_REVIVAL = 3;

void BaseTank::TakeDamage(float value, bool needCalculateReduceDamage) {
  // Nothing hurts while no battle is running or during immortality, and neither case shows a miss.
  if (!BattleTargets::IsRunning() || isImmortaling) return;
  // The count is the chance: 0.2 evades one hit in five on average. At 0 no dice are thrown.
  if (const float evasion = tankStats.Evasion.ValueCount(); evasion > 0 && Utils::Chance(evasion)) {
    if (PoolManager::Instance) PoolManager::Instance->ShowTextMiss(transform.Position());
    return;
  }
  // No attacker is known here, so None leaves just the general protection. Callers that have
  // already reduced the value pass false.
  Hurt(needCalculateReduceDamage ? Reduced(value, EEnemyType::None) : value);
}

void BaseTank::Hurt(float value) {
  if (!IsAlive()) return;  // a wreck doesn't fall again
  tankAnimation->Hit();
  GameUnit::TakeDamage(value, true);
  // The growing skills are fed the damage of this hit; CountLossAnew is what starts them over from
  // the total loss.
  GrowWithLoss(value);
}

void BaseTank::TakeDamage(float value, GameUnit* source) { TakeDamagePoision(value, source, true); }

void BaseTank::TakeDamagePoision(float value, GameUnit* source, bool checkPoision) {
  if (source) value = GetValueDamage(value, *source);
  // With a source the value is already reduced, and false keeps that from being done twice.
  TakeDamage(value, false);
  EventReceiveDamage.Raise(source, value, checkPoision);
}

void BaseTank::TakeTrueStrike(float value, GameUnit* source) {
  if (!source) return;
  value = GetValueDamage(value, *source);
  if (isImmortaling || BattleTargets::Current().IsEndGame()) return;
  // Goes straight to Hurt, past the roll for evasion in TakeDamage: a true strike can't be dodged,
  // though protection still lessens it.
  Hurt(value);
  EventReceiveDamage.Raise(source, value, true);
}

float BaseTank::GetValueDamage(float value, GameUnit& source) {
  const bool isTown = townAttack && source.unitType == EEnemyType::Town;
  return isTown ? GetValueDamageSurvival(EEnemyType::Town) : GetValueDamageNormal(value, source);
}

// What is left of a hit after all that protects from it. The best protection doesn't heal.
float BaseTank::Reduced(float value, EEnemyType kind) const {
  float percent = tankStats.ReduceDamage.ValuePercent(), flat = tankStats.ReduceDamage.ValueCount();
  if (const UnitAttribute* more = kind == EEnemyType::None ? nullptr : tankStats.ReduceDamageEnemyType.Find(kind)) {
    percent += more->ValuePercent();
    flat += more->ValueCount();
  }
  // Both percentages are taken from the full hit, not one after the other: 100 with 10% and 5 in
  // general and 20% against this kind leaves 100 - 30 - 5 = 65.
  return std::max(value - percent * value - flat, 0.0f);
}

// Some of it goes back to who dealt it.
float BaseTank::GetValueDamageNormal(float value, GameUnit& source) {
  value = Reduced(value, KindOf(source));
  const bool canReflect = !source.IsBoss() && source.IsAlive() && source.InforType != EInforTypeChoice::NONE &&
                          source.InforType != EInforTypeChoice::OTHER;
  const UnitAttribute& reflected = tankStats.damageReflectUnit;
  // Reckoned from the reduced hit: 80 left with 25% reflected and no flat part sends back 20. The
  // value returned is still 80, so reflecting doesn't lessen what the vehicle takes. Bosses, the
  // dead and sources of the types NONE and OTHER get nothing back.
  if (const float back = value * reflected.ValuePercent() + reflected.Value(); canReflect && back > 0)
    source.TakeDamage(back, true);
  return value;
}

// A wreck isn't mended: only a revival brings it back, from where it was put.
void BaseTank::AddCurrentHp(float addHp) {
  if (!IsAlive()) return;
  GameUnit::AddCurrentHp(addHp);
  if (PoolManager::Instance) PoolManager::Instance->ShowTextBattleEnemy(addHp, true, transform.Position());
  // After the healing, because the strength gained from losses follows the hit points missing now.
  CountLossAnew();
  if (GameplayManager::Instance) GameplayManager::Instance->CanHideWarning();
}

// --- Skills that make it stronger with each lost hit point

void BaseTank::GrowWithLoss(float lostHp) {
  tankStats.UnitStats_Rage.Excute(*this, lostHp);
  tankStats.UnitStats_Berserker.Excute(*this, lostHp);
}

void BaseTank::CountLossAnew() {
  tankStats.UnitStats_Rage.Reset(*this);
  tankStats.UnitStats_Berserker.Reset(*this);
  // The skills were just reset, so the whole loss is fed in at once: with 100 hit points of which
  // 70 are left, that is 30. Without the reset it would be counted on top of the earlier hits.
  GrowWithLoss(HP() - CurrentHp());
}

// --- Death and what follows

void BaseTank::Die() {
  if (effectDie) Utils::Spawn(*effectDie, transform.Position()).Play(transform.Position());
  GameUnit::Die();
}

void BaseTank::Revival(float percentHp) {
  canMove = true;
  // Sets the hit points directly, as AddCurrentHp turns away a wreck. percentHp is a fraction: 0.5
  // brings back half. It must come before CountLossAnew, which reads the result.
  SetCurrentHp(HP() * percentHp);
  CountLossAnew();
  GameplayManager::Instance->CanHideWarning();
  SoundManager::PlaySoundFx(fxSoundRevival);
  fxRevival->SetActive(true);
  StayImmortal(SECONDS_IMMORTAL_AFTER_REVIVAL);
}

void BaseTank::SetImmortaling(bool on) {
  staysImmortal = on;
  // Immortality has two grounds, this switch and a span of time. Switching off during the span
  // leaves the vehicle immortal until it ends.
  isImmortaling = on || immortalUntil > engine::GameTime();
}

void BaseTank::SetImmortaling(bool on, float delay) {
  if (on) return StayImmortal(delay);
  staysImmortal = false;
  EndRevivalImpportaling();
  immortality = engine::After(delay, {this, [this] { isImmortaling = true; }});
  disposables.Add(immortality);
}

void BaseTank::StayImmortal(float seconds) {
  isImmortaling = true;
  fxAfterRevival->SetActive(true);
  // A shorter span can't cut a longer one: with protection until 10, asking for 1 second at 8
  // still leaves 10.
  immortalUntil = std::max(immortalUntil, engine::GameTime() + seconds);
  // The earlier timer would otherwise end the protection at its own, earlier time.
  immortality.Stop();
  immortality = engine::After(immortalUntil - engine::GameTime(), {this, [this] { EndRevivalImpportaling(); }});
  disposables.Add(immortality);
}

void BaseTank::EndRevivalImpportaling() {
  immortality.Stop();
  immortalUntil = 0;
  // Falls back to the switch rather than to false, so a vehicle made immortal by
  // SetImmortaling(true) stays so when its span is over.
  isImmortaling = staysImmortal;
  fxRevival->SetActive(false);
  fxAfterRevival->SetActive(false);
}

}  // namespace ZD
