#include "game/enemy/zones/hazard_zone.h"

#include <utility>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/units/game_unit.h"

namespace ZD {

void HazardZone::Fields(engine::FieldList& f) {
  f("Damage", Damage)("Radius", Radius)("Time", Time)("Interval", Interval)("DamageableLayers", DamageableLayers);
  f("EffectPrefabs", EffectPrefabs)("MaxEffectsPerTime", MaxEffectsPerTime)("DespawnSpeed", DespawnSpeed);
  f("SetDamage", &HazardZone::SetDamage)("Despawn", &HazardZone::Despawn);
}

void HazardZone::OnEnabled() {
  effects.clear();
  ending = false;
  if (!EffectPrefabs.empty()) Run(ShowEffect());
  Run(Burn());
}

engine::Routine HazardZone::Burn() {
  co_await engine::NextFrame();
  HurtAll();
  for (float passed = Interval; passed < Time; passed += Interval) {
    co_await engine::Seconds(Interval);
    HurtAll();
  }
  Despawn();
}

void HazardZone::HurtAll() {
  std::vector<engine::LifeRef<GameUnit>> units;
  for (engine::Collider* collider : engine::InCircle(transform.Position(), Radius, DamageableLayers))
    if (GameUnit* unit = GameUnit::Of(*collider); unit && Reaches(collider->transform.Position()))
      units.emplace_back(unit);
  for (const auto& unit : units)
    if (unit) unit->TakeDamage(DamageFor(*unit), true);
}

engine::Object& HazardZone::PlaceEffect(engine::Vec2 place) {
  engine::Object& effect = Utils::Spawn(*Utils::Random(EffectPrefabs), place);
  effects.emplace_back(effect);
  return effect;
}

void HazardZone::Despawn() {
  if (std::exchange(ending, true)) return;
  StopRoutines();
  Run(End());
}

engine::Routine HazardZone::End() {
  for (size_t i = 0; i < effects.size(); ++i) {
    if (engine::Object* effect = effects[i].Get())
      engine::ScaleTo(effect->transform, engine::RandomFloat(0.1f, 0.4f), engine::AtSpeed(DespawnSpeed))
          .Ease(engine::EEase::Linear)
          .OnComplete({effect, [effect] { Utils::Despawn(*effect); }});
    if (static_cast<int>(i) % MaxEffectsPerTime == MaxEffectsPerTime - 1) co_await engine::NextFrame();
  }
  Utils::Despawn(object);
}

}  // namespace ZD
