/*
 * Makes ground that deals damage on touch, and a burning kind of it with a limited life. On
 * enabling, FlameZone scatters its flames and starts Burn, which ends them and the zone after
 * aliveTime. Repeated hits need no clock of their own: OnEnter switches the collider off and a
 * timer switches it on again, so that the next entry is the next hit.
 */
#include "game/enemy/zones/damage_zone.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<DamageZone> registered;
static const engine::Registered<FlameZone> registeredFlames;

void DamageZone::Fields(engine::FieldList& f) {
  Obstacle::Fields(f);
  f("damage", damage);
}

void DamageZone::Init() {
  GameUnit::Init();
  damage = StatsDamage(damage);
  IsInitialize = true;
}

void FlameZone::Fields(engine::FieldList& f) {
  DamageZone::Fields(f);
  f("damgeRate", damgeRate)("aliveTime", aliveTime)("FxTemplates", FxTemplates)("Parent", Parent);
  f("CanBeDestroy", CanBeDestroy)("Offset", Offset)("Scale", Scale)("radius", radius)("Min", Min)("Max", Max);
}

void FlameZone::OnEnabled() {
  DamageZone::OnEnabled();
  object.Need<engine::Collider>().SetEnabled(true);  // its last life may have ended between two hits
  Scatter();
  Run(Burn());
}

void FlameZone::Scatter() {
  fxs.clear();
  if (FxTemplates.empty()) return;
  // At least one flame, and never an upper limit below the lower: Min 0 and Max 0 give one flame,
  // Min 3 and Max 2 give three.
  const int least = std::max(Min, 1);
  for (int i = engine::RandomInt(least, std::max(least, Max) + 1); i > 0; --i) {
    const engine::Vec2 place = engine::Vec2(transform.Position()) + engine::RandomInCircle(radius) + Offset;
    engine::Object& flame = Utils::Spawn(*Utils::Random(FxTemplates), place, 0, Parent.Get());
    flame.transform.SetLocalScale(Scale);
    // Flames that are not listed here are left alone by Burn and outlast the zone.
    if (CanBeDestroy) fxs.emplace_back(flame);
  }
}

engine::Routine FlameZone::Burn() {
  co_await engine::Seconds(aliveTime);
  for (const auto& flame : fxs) Utils::Despawn(flame.Get());
  Die();
}

// The collider comes back after a moment, and hits again who is still in it.
void FlameZone::OnEnter(engine::Collider& other) {
  auto* tank = dynamic_cast<BaseTank*>(GameUnit::Of(other));
  // A collider of the tank counts only if it lies on the layer of the tank's own object, so parts
  // on other layers don't set off a hit.
  if (!tank || other.object.Layer() != tank->object.Layer()) return;
  auto* own = Get<engine::Collider>();
  own->SetEnabled(false);
  tank->TakeDamage(damage, true);
  engine::After(damgeRate, {this, [own] { own->SetEnabled(true); }});
}

}  // namespace ZD
