/*
 * Scatters a fixed or random number of flames over a burning patch, one a frame, and varies their
 * size, facing and drawing order. ShowEffect places each through the base class, which tracks it
 * for removal, and hands it to Shape. The flames are only for show: they spread over RegionRadius,
 * while the base class hurts within Radius.
 */
#include "game/enemy/zones/damage_over_time_effect.h"

#include "engine/core/object.h"
#include "engine/time/random.h"
#include "game/core/utils/random_picks.h"
#include "game/units/looks/sorting_order.h"

namespace ZD {

static const engine::Registered<DamageOverTimeEffect> registered;

void DamageOverTimeEffect::Fields(engine::FieldList& f) {
  HazardZone::Fields(f);
  f("UseRandomNumEffects", UseRandomNumEffects)("NumEffects", NumEffects)("MinNumEffects", MinNumEffects);
  f("MaxNumEffects", MaxNumEffects)("UseRandomScale", UseRandomScale)("UseRandomFlip", UseRandomFlip);
  f("MinScale", MinScale)("MaxScale", MaxScale)("RegionRadius", RegionRadius)("Offset", Offset);
  f("UseSortingGroup", UseSortingGroup)("SortingLayerName", SortingLayerName)("SortingOrder", SortingOrder);
  f("UseSortingOrderController", UseSortingOrderController);
}

engine::Routine DamageOverTimeEffect::ShowEffect() {
  if (EffectPrefabs.empty()) co_return;
  // One is added so that MaxNumEffects itself can come up: 1 and 2 give one or two flames.
  const int count = UseRandomNumEffects ? engine::RandomInt(MinNumEffects, MaxNumEffects + 1) : NumEffects;
  for (int i = 0; i < count; ++i) {
    co_await engine::NextFrame();
    Shape(PlaceEffect(engine::Vec2(transform.Position()) + Offset + engine::RandomInCircle(RegionRadius)));
  }
}

void DamageOverTimeEffect::Shape(engine::Object& flame) const {
  const float size = UseRandomScale ? engine::RandomFloat(MinScale, MaxScale) : 1;
  const bool flips = UseRandomFlip && Utils::Chance(0.5f);
  // A negative width mirrors the flame. HazardZone::PutOut keeps that sign, so a mirrored flame
  // doesn't turn round as it shrinks.
  flame.transform.SetLocalScale({flips ? -size : size, size, 0});
  if (UseSortingGroup && flame.sortingGroup) flame.sortingGroup->sorting = {SortingLayerName, SortingOrder};
  if (auto* controller = flame.Get<SortingOrderController>(); controller && UseSortingOrderController)
    controller->SetEnabled(true);
}

}  // namespace ZD
