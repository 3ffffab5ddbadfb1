/*
 * Puts strike effects on units and gives them their numbers. Flame, poison, ice and shock go
 * through StrikeOn, which reuses the effect a unit already carries, so a further hit renews it
 * instead of adding another; bleeding and the vehicle's poison follow the same pattern without a
 * marker. Thunder asks for a new effect on each call, and Terrorist spawns a burst at the place of
 * the fallen unit. Apart from that burst, new effects come from PutOn, whose null result means
 * that the strike is dropped.
 */
#include "game/units/strikes/strikes.h"

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/render/sorting.h"
#include "game/battle/skills/skill_service.h"
#include "game/core/pool/spawn.h"
#include "game/units/base_mover.h"
#include "game/units/boss/boss_part.h"
#include "game/units/enemy.h"
#include "game/units/strikes/damage_over_time.h"
#include "game/units/strikes/data_fx_skill.h"
#include "game/units/strikes/hindering_effects.h"
#include "game/units/strikes/terrorist.h"
#include "game/units/strikes/thunder_strike.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/stats/strike_stats.h"

namespace ZD {

// Only the unit's own: a boss doesn't burn because one of its parts does. An effect whose unit was switched off for a
// while has lost it, and is about to go.
template <class Effect>
static Effect* FindOn(const GameUnit& unit) {
  // The class tells effects apart, so poison from the player and poison on the vehicle are never
  // taken for each other.
  for (const engine::Object* child : unit.object.Children())
    if (Effect* effect = child->IsActive() ? child->Get<Effect>() : nullptr; effect && effect->HasUnit()) return effect;
  return nullptr;
}

template <class Effect>
static Effect* PutOn(GameUnit& unit, const engine::Object* original) {
  // A missing template is a fault in the data and is logged, whatever state the unit is in. A dead
  // or inactive unit is an ordinary case and gives null without a message.
  if (!original) engine::LogError("there is no template for an " + std::string(engine::ClassName<Effect>()));
  if (!original || !unit.IsAlive() || !unit.object.IsActiveInScene()) return nullptr;
  // The unit's object is passed as the parent, since FindOn looks for running effects among the
  // unit's children.
  engine::Object& effect = Utils::Spawn(*original, unit.transform.Position(), 0, &unit.object);
  // It lies below a soldier. A boss would hide it.
  if (effect.sortingGroup && (unit.IsBoss() || dynamic_cast<const BossPart*>(&unit)))
    effect.sortingGroup->sorting.layer = "Effects";
  return &effect.template Need<Effect>();
}

// The one that the unit carries, else a new one where the unit's marker wants it.
template <class Effect, class Marker>
static Effect* StrikeOn(GameUnit& unit) {
  // A running effect already has its unit, place and scale, so it is returned as it is and the
  // caller only renews its numbers.
  if (Effect* running = FindOn<Effect>(unit)) return running;
  const Marker* marker = unit.Get<Marker>();
  // A marker may name another kind than the usual one, but the template found for it must still
  // carry the Effect class, which PutOn asks for.
  Effect* effect = PutOn<Effect>(unit, SkillService::GetFxSkill(marker ? marker->type : Marker::USUAL));
  if (!effect) return nullptr;
  if (marker) {
    // The marker's place is relative to the unit and replaces the one given at the spawn.
    effect->transform.SetLocalPosition(marker->position);
    effect->transform.SetLocalScale({marker->scale, 1});
  }
  // Done before the effect is returned, because the shock's Install takes its unit from what this
  // stores.
  effect->ExcuteEffect(unit);
  return effect;
}

bool Strikes::CanCarry(const GameUnit& unit) { return AsEnemy(&unit) || dynamic_cast<const BossPart*>(&unit); }

void Strikes::Flame(GameUnit& unit, const FlameStrike_Stats& record, float attack) {
  // The bonus raises the attack before the share is taken: attack 100, bonus 0.2 and share 0.1
  // make 12 for each tick.
  if (auto* flame = StrikeOn<EffectSkill_FlameStrike, FxSkill_FlameStrike>(unit))
    flame->SetValue(attack * (1 + record.damageBonus) * record.damagePercent, record.intervalExcute, record.timeExcute);
}

void Strikes::Poison(GameUnit& unit, const PoisonStrike_Stats& record, float attack) {
  Poison(unit, attack * (1 + record.damageBonus) * record.damagePercent, record.timeInterval, record.timeExcute);
}

void Strikes::Poison(GameUnit& unit, float tickDamage, float interval, float seconds) {
  if (auto* poison = StrikeOn<EffectSkill_PoisonStrike, FxSkill_PoisonStrike>(unit))
    poison->SetValue(tickDamage, interval, seconds);
}

void Strikes::Ice(Enemy& enemy, float reduceSpeed, float seconds) {
  // Checked before StrikeOn, so that no effect appears on an enemy that has no mover to slow.
  if (!enemy.Mover) return;
  if (auto* ice = StrikeOn<EffectSkill_IceStrike, FxSkill_IceStrike>(enemy))
    ice->Install(*enemy.Mover, reduceSpeed, seconds);
}

void Strikes::Shock(Enemy& enemy, float seconds) {
  if (!enemy.Mover) return;
  if (auto* shock = StrikeOn<EffectSkill_ShockStrike, FxSkil_ShockStrike>(enemy)) shock->Install(*enemy.Mover, seconds);
}

void Strikes::Bleed(GameUnit& unit, float shareOfHp) {
  auto* leak = FindOn<EffectSubstats_BleedingHP>(unit);
  if (!leak) leak = PutOn<EffectSubstats_BleedingHP>(unit, unit.object.world.Template("Skills/EffectStats_BleedingHP"));
  if (!leak) return;
  // The share must be set before ExcuteEffect, which starts the routine that reads it. If the unit
  // leaks already, ExcuteEffect returns early and only the share changes.
  leak->SetValue(shareOfHp);
  leak->ExcuteEffect(unit);
}

void Strikes::Thunder(GameUnit& unit, const ThunderStrike_Stats& record, float hitDamage) {
  auto* thunder =
      PutOn<EffectSkill_ThunderStrike>(unit, unit.object.world.Template("Skills/EffectSkill_ThunderStrike"));
  if (!thunder) return;
  // The record holds a share of the hit: 0.5 of a hit of 40 makes 20.
  thunder->SetValue(record.damage * hitDamage, record.damageAffectRange, record.maxTarget);
  thunder->ExcuteEffect(unit);
}

void Strikes::Terrorist(GameUnit& fallen, const Terrorist_Stats& record, float hitDamage, std::string_view path) {
  const engine::Object* original = fallen.object.world.Template(path);
  if (!original) return engine::LogError("there is no template '" + std::string(path) + "'");
  // PutOn would refuse a unit that is no longer alive. The burst is spawned without a parent, so
  // it doesn't hang on the fallen unit's object.
  auto& burst = Utils::Spawn(*original, fallen.transform.Position()).Need<EffectSkill_Terrorist>();
  burst.SetValue(record.damageAffect * hitDamage);
  burst.ExcuteEffect(fallen);
}

void Strikes::PoisonVehicle(GameUnit& vehicle, float tickDamage, float interval, float seconds) {
  auto* poison = FindOn<EnemySubEffect_PoisonEffect>(vehicle);
  if (!poison) poison = PutOn<EnemySubEffect_PoisonEffect>(vehicle, SkillService::GetFxDebuff(EFxDebuff::POISON_FX));
  if (!poison) return;
  // On a vehicle that is poisoned already, this replaces the damage and restarts both counts;
  // ExcuteEffect then merely stores the same unit again.
  poison->SetValue(tickDamage, interval, seconds);
  poison->ExcuteEffect(vehicle);
}

}  // namespace ZD
