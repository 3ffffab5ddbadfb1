/*
 * Runs the life of a patch of harmful ground: effects appear, damage falls at intervals, then the
 * effects go out and the object returns to the pool. OnEnabled starts ShowEffect, OnFrame keeps
 * the clock and calls HurtAll, and Despawn hands over to End, which waits for GoOut. Subclasses
 * change the look, reach and damage through the virtual methods, and share the state in burning,
 * which is reset at each enabling.
 */
#include "game/enemy/zones/hazard_zone.h"

#include <utility>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/zones/danger_sign.h"
#include "game/units/game_unit.h"

namespace ZD {

void HazardZone::Fields(engine::FieldList& f) {
  f("Damage", Damage)("Radius", Radius)("Time", Time)("Interval", Interval)("DamageableLayers", DamageableLayers);
  f("EffectPrefabs", EffectPrefabs)("MaxEffectsPerTime", MaxEffectsPerTime)("DespawnSpeed", DespawnSpeed);
  f("SetDamage", &HazardZone::SetDamage)("Despawn", &HazardZone::Despawn);
}

// Those who light one share the pool, and each says only some of these.
void HazardZone::OnTaken(const engine::Component& original) {
  const auto& fresh = static_cast<const HazardZone&>(original);
  for (auto number : {&HazardZone::Damage, &HazardZone::Radius, &HazardZone::Time, &HazardZone::Interval})
    this->*number = fresh.*number;
}

void HazardZone::OnEnabled() {
  burning = {};
  Dangers::Current().Add(*this);
  Run(ShowEffect());
}

void HazardZone::OnDisabled() {
  for (const auto& effect : std::exchange(burning.effects, {})) Utils::Despawn(effect.Get());
}

// The first tick comes at once, and counts as an interval.
void HazardZone::OnFrame() {
  // While time stands still nothing may tick, not even the first hit or a zone with Interval 0.
  if (burning.endTakeDame || engine::DeltaTime() == 0) return;
  if (!std::exchange(burning.hasTicked, true)) burning.time = Interval;
  burning.time += engine::DeltaTime();
  if (burning.time < Interval) return;
  // With Time 3, Interval 1 and frames of 0.02, the total reads about 1.02, 2.02 and 3.02, so the
  // third hit is the last before Despawn.
  burning.totalTime += std::exchange(burning.time, 0);
  HurtAll();
  if (burning.totalTime > Time) Despawn();
}

void HazardZone::HurtAll() {
  // Gathered first and held by life, since a hit may end a unit that is still to come in the list.
  std::vector<engine::LifeRef<GameUnit>> units;
  for (engine::Collider* collider : engine::InCircle(transform.Position(), Reach(), DamageableLayers))
    if (GameUnit* unit = GameUnit::Of(*collider); unit && Reaches(collider->transform.Position()))
      units.emplace_back(unit);
  for (const auto& unit : units)
    if (unit) unit->TakeDamage(DamageFor(*unit), true);
}

engine::Object& HazardZone::PlaceEffect(engine::Vec2 place) {
  engine::Object& effect = Utils::Spawn(*Utils::Random(EffectPrefabs), place);
  burning.effects.emplace_back(effect);
  return effect;
}

void HazardZone::Despawn() {
  // Ticks can go on while the effects go out, and past Time each of them asks again.
  if (std::exchange(burning.isEnding, true)) return;
  // Stops ShowEffect from adding flames, and has to come before Run, or it would stop End as well.
  StopRoutines();
  Run(End());
}

engine::Routine HazardZone::End() {
  co_await GoOut();
  Utils::Despawn(object);
}

engine::Routine HazardZone::GoOut() {
  for (int count = 1; count <= static_cast<int>(burning.effects.size()); ++count) {
    // Letting go of the effect here keeps OnDisabled from removing it in the middle of its
    // shrinking; it returns itself to the pool when done.
    if (engine::Object* effect = std::exchange(burning.effects[count - 1], nullptr).Get()) PutOut(*effect);
    if (FillsAFrame(count)) co_await engine::NextFrame();
  }
}

void HazardZone::PutOut(engine::Object& effect) {
  const float size = engine::RandomFloat(0.1f, 0.4f);
  const engine::Vec3& now = effect.transform.LocalScale();
  engine::ScaleTo(effect.transform, {std::copysign(size, now.x), size, 0}, engine::AtSpeed(DespawnSpeed))
      .Ease(engine::EEase::Linear)
      .OnComplete({&effect, [&effect] { Utils::Despawn(effect); }});
}

}  // namespace ZD
