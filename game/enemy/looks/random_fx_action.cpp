/*
 * Spawns a random number of effects at random places in a box and sizes, sorts and parents them.
 * RandomFxAction remembers what it made and takes it away by a timer for each call or all at once
 * in Clear, which also runs when it is switched off. Its subclass only changes the Dress step.
 * FxSmokeAndFireAction stands apart: it keeps no list, and its effects stay with their holder.
 */
#include "game/enemy/looks/random_fx_action.h"

#include <algorithm>

#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

using engine::Vec2;
using engine::Vec3;

static const engine::Registered<RandomFxAction> registered;
static const engine::Registered<RandomFxSortingGroupAction> registeredSorted;
static const engine::Registered<FxSmokeAndFireAction> registeredSmoke;

static Vec2 AnywhereIn(float width, float height) {
  return {engine::RandomFloat(-width / 2, width / 2), engine::RandomFloat(-height / 2, height / 2)};
}

void RandomFxAction::Fields(engine::FieldList& f) {
  f("FxPrefabs", FxPrefabs)("Parent", Parent)("PlayOnEnable", PlayOnEnable)("Min", Min)("Max", Max)("Offset", Offset);
  f("Width", Width)("Height", Height)("Scale", Scale)("Rotation", Rotation)("CanBeDestroy", CanBeDestroy);
  f("DestroyTime", DestroyTime)("Play", &RandomFxAction::Play)("Clear", &RandomFxAction::Clear);
}

void RandomFxAction::OnEnabled() {
  if (PlayOnEnable) Play();
}

void RandomFxAction::Play() {
  if (FxPrefabs.empty()) return;
  if (CanBeDestroy && !object.IsActiveInScene()) return;  // its unit has fallen: nothing would end the effects
  // A Min below 1 counts as 1 and a Max below that is raised to it, so 0 and 0 give one effect.
  // The + 1 lets Max itself come up.
  const int least = std::max(Min, 1);
  Effects made;
  for (int left = engine::RandomInt(least, std::max(Max, least) + 1); left > 0; --left) {
    const Vec2 place = Vec2(transform.Position()) + Offset + AnywhereIn(Width, Height);
    engine::Object& effect = Utils::Spawn(*Utils::Random(FxPrefabs), place, Rotation, Parent.Get());
    effect.transform.SetLocalScale(Scale);
    Dress(effect);
    made.emplace_back(effect);
  }
  if (!CanBeDestroy) return;
  // Effects whose life has ended are dropped first, so the list does not grow with each play.
  std::erase_if(fxs, [](const auto& effect) { return !effect; });
  fxs.insert(fxs.end(), made.begin(), made.end());
  // The routine owns the list of this call alone, so its timer leaves the effects of later calls
  // be. With a DestroyTime of 0 they stay until Clear.
  if (DestroyTime > 0) Run(TakeAwayLater(std::move(made)));
}

engine::Routine RandomFxAction::TakeAwayLater(Effects effects) {
  co_await engine::Seconds(DestroyTime);
  for (const auto& effect : effects) Utils::Despawn(effect.Get());
}

void RandomFxAction::Clear() {
  // The list is emptied before the first effect goes, so a call of Clear from within finds nothing
  // left to do.
  for (const auto& effect : std::exchange(fxs, {})) Utils::Despawn(effect.Get());
}

void RandomFxSortingGroupAction::Fields(engine::FieldList& f) {
  RandomFxAction::Fields(f);
  f("SortingLayer", sorting.layer)("SortingOrder", sorting.order);
}

void RandomFxSortingGroupAction::Dress(engine::Object& effect) const {
  if (effect.sortingGroup) effect.sortingGroup->sorting = sorting;
}

void FxSmokeAndFireAction::Fields(engine::FieldList& f) {
  f.Required("FxPrefab", FxPrefab);
  f("Parent", Parent)("Offset", Offset)("Scale", Scale)("SortingLayer", sorting.layer)("SortingOrder", sorting.order);
  f("UseRefSortingGroupOrder", UseRefSortingGroupOrder)("RefSortingGroup", RefSortingGroup);
  f("OffsetSortingOrder", OffsetSortingOrder)("UseRandom", UseRandom)("Min", Min)("Max", Max);
  f("RandomWidth", RandomWidth)("RandomHeight", RandomHeight)("MinScale", MinScale)("MaxScale", MaxScale);
  f("Play", &FxSmokeAndFireAction::Play);
}

void FxSmokeAndFireAction::Play() {
  if (!object.IsActiveInScene()) return;  // its unit has fallen
  if (!UseRandom) return Put(Offset, Scale);
  // Here Min is not raised: a Min of 0 can give no effect at all.
  for (int left = engine::RandomInt(Min, Max + 1); left > 0; --left) {
    const Vec3 offset = Offset + Vec3(AnywhereIn(RandomWidth, RandomHeight));
    const float size = engine::RandomFloat(MinScale, MaxScale);
    Put(offset, {size, size, 1});
  }
}

void FxSmokeAndFireAction::Put(const Vec3& offset, const Vec3& scale) {
  engine::Object& holder = Parent ? *Parent : object;
  engine::Object& effect = Utils::Spawn(*FxPrefab, holder.transform.ToWorld(offset), 0, &holder);
  effect.transform.SetLocalScale(scale);
  // A local angle of 0 makes the effect lie as its holder does.
  effect.transform.SetLocalAngle(0);
  if (!effect.sortingGroup) return;
  effect.sortingGroup->sorting = sorting;
  if (!UseRefSortingGroupOrder || !RefSortingGroup) return;
  // This replaces the sorting set above. A reference at order 7 with an offset of 1 gives order 8
  // in the reference's layer. It is read once, so later changes of the reference are not followed.
  effect.sortingGroup->sorting = {RefSortingGroup->sorting.layer, RefSortingGroup->sorting.order + OffsetSortingOrder};
}

}  // namespace ZD
