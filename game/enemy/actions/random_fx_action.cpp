/*
 * Spawns a random number of random effects in a box around its object and remembers them in fxs.
 * Clear despawns what is remembered, whether the timer, the switching off of this component or a
 * caller asks for it.
 */
#include "game/enemy/actions/random_fx_action.h"

#include <algorithm>

#include "engine/time/random.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

static const engine::Registered<RandomFxAction> registered;

void RandomFxAction::Fields(engine::FieldList& f) {
  f("FxPrefabs", FxPrefabs)("Parent", Parent)("PlayOnEnable", PlayOnEnable)("Min", Min)("Max", Max)("Offset", Offset);
  f("Width", Width)("Height", Height)("MinScale", MinScale)("MaxScale", MaxScale)("Rotation", Rotation);
  f("DestroyTime", DestroyTime)("Play", &RandomFxAction::Play)("Clear", &RandomFxAction::Clear);
}

void RandomFxAction::OnEnabled() {
  if (PlayOnEnable) Play();
}

void RandomFxAction::Play() {
  if (FxPrefabs.empty()) return;
  // At least one effect comes, and a Max below Min is raised to it: Min 4 and Max 2 give exactly
  // 4.
  const int least = std::max(Min, 1), count = engine::RandomInt(least, std::max(Max, least) + 1);
  // The offset is added in world axes, so it does not turn with the object. A Width of 4 spreads
  // effects from -2 to 2 around the middle.
  const engine::Vec2 middle = engine::Vec2(transform.Position()) + Offset, half = engine::Vec2(Width, Height) / 2;
  for (int i = 0; i < count; ++i) {
    const engine::Vec2 aside{engine::RandomFloat(-half.x, half.x), engine::RandomFloat(-half.y, half.y)};
    engine::Object& effect = Utils::Spawn(*Utils::Random(FxPrefabs), middle + aside, Rotation, Parent.Get());
    effect.transform.SetScale(engine::RandomFloat(MinScale, MaxScale));
    fxs.emplace_back(effect);
  }
  if (DestroyTime > 0) engine::After(DestroyTime, {this, [this] { Clear(); }});
}

void RandomFxAction::Clear() {
  for (const auto& effect : fxs) Utils::Despawn(effect.Get());
  // Emptied, so that a later Clear does not despawn the same effects again.
  fxs.clear();
}

}  // namespace ZD
