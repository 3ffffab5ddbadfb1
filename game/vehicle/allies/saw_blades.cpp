/*
 * Sends a number of blades from its own place to random points of the screen, then takes them and
 * itself away. ExcuteBlade spawns them and starts one routine that ends them all; lstBlades links
 * the two. Each blade cuts by itself as units enter it.
 */
#include "game/vehicle/allies/saw_blades.h"

#include "engine/time/random.h"
#include "game/battle/effects/base_effect.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/screen_edges.h"
#include "game/units/game_unit.h"
#include "game/vehicle/summon.h"

namespace ZD {

static const engine::Registered<IconSawBlade> registeredBlade;
static const engine::Registered<SawBlades> registered;

void IconSawBlade::Fields(engine::FieldList& f) { f("effectHit", effectHit); }

void IconSawBlade::OnEnter(engine::Collider& other) {
  GameUnit* unit = GameUnit::Of(other);
  if (!unit || !unit->IsAlive() || !unit->CanBeAttacked) return;
  PlayHitEffect(effectHit, unit->HitCenter());
  unit->TakeDamage(damage, true);
}

void SawBlades::Fields(engine::FieldList& f) {
  f.Required("_prefabsSawblade", prefabsSawblade)("timeWaitForUpdate", timeWaitForUpdate)("curveScale", curveScale);
  f("bladeScaleStart", bladeScaleStart)("bladeScaleDefault", bladeScaleDefault);
}

void SawBlades::ExcuteBlade(float timeExits, float damage, int numberBlade) {
  lstBlades.clear();
  for (int i = 0; i < numberBlade; ++i) SpawnBladeRandomPosition(damage);
  Run(IEWaitForEnd(timeExits));
}

void SawBlades::SpawnBladeRandomPosition(float damage) {
  const engine::Box screen = Utils::ScreenBox();
  // A point of the screen as it lies at launch; the blade does not follow the screen afterwards.
  const engine::Vec2 point{engine::RandomFloat(screen.min.x, screen.max.x),
                           engine::RandomFloat(screen.min.y, screen.max.y)};
  IconSawBlade& blade = Utils::Spawn(*prefabsSawblade, transform.Position());
  blade.SetDamage(damage);
  blade.transform.SetLocalScale({bladeScaleStart, bladeScaleStart, 1});
  engine::MoveTo(blade.transform, point, timeWaitForUpdate).Ease(curveScale);
  engine::ScaleTo(blade.transform, bladeScaleDefault, timeWaitForUpdate).Ease(curveScale);
  lstBlades.emplace_back(blade.object);
}

engine::Routine SawBlades::IEWaitForEnd(float timeExits) {
  // Counted from the launch, so the flight out is part of timeExits. With 5 s and 0.2 s the blades
  // begin to shrink at 5 and go at 5.2, and the spawner goes at 5.3.
  co_await engine::Seconds(timeExits);
  for (const auto& blade : lstBlades)
    if (blade) engine::ScaleTo(blade->transform, 0, timeWaitForUpdate).Ease(curveScale);
  co_await engine::Seconds(timeWaitForUpdate);
  for (const auto& blade : lstBlades) Utils::Despawn(blade.Get());
  co_await engine::Seconds(0.1);
  // Last, for this component runs the routine and holds the list.
  Utils::Despawn(object);
}

}  // namespace ZD
