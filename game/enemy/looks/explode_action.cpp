/*
 * Spawns an optional effect, bursts in rings around its object and then raises OnExplode, so
 * listeners run after the burst.
 */
#include "game/enemy/looks/explode_action.h"

#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"

namespace ZD {

static const engine::Registered<ExplodeAction> registered;

void ExplodeAction::Fields(engine::FieldList& f) {
  f("DamageRadius", DamageRadius)("Layers", Layers)("Damage", Damage)("PlayerDamageRatio", PlayerDamageRatio);
  f("FxPrefab", FxPrefab)("FxOffset", FxOffset)("ScaleFx", ScaleFx)("OnExplode", OnExplode);
  f("SetDamage", &ExplodeAction::SetDamage)("Explode", &ExplodeAction::Explode);
}

void ExplodeAction::Explode() {
  if (DamageRadius.empty()) return;
  if (FxPrefab) Utils::Spawn(*FxPrefab, transform.ToWorld(FxOffset)).transform.SetScale(ScaleFx);
  // The battle's multiplier is read at each blast and Damage itself stays unscaled: 10 under a
  // multiplier of 2 goes in as 20.
  BurstAround(object, DamageRadius, Damage * GameMultiplier::GetInstance().Damage, Layers, nullptr, PlayerDamageRatio);
  OnExplode.Raise();
}

}  // namespace ZD
