#include "game/enemy/zones/aoe_effect.h"

#include <algorithm>
#include <cmath>

#include "engine/core/object.h"
#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<AOEEffect> registered;
static const engine::Registered<DamageOverTimeEffect> registeredScattered;

void AOEEffect::Fields(engine::FieldList& f) {
  HazardZone::Fields(f);
  f("CellSize", CellSize)("FxLocalOffset", FxLocalOffset)("InvalidLayers", InvalidLayers);
  f("ObstacleLayers", ObstacleLayers)("MinEffectScale", MinEffectScale)("MaxEffectScale", MaxEffectScale);
  f("EffectMarkPrefab", EffectMarkPrefab)("PlayerDamageRatio", PlayerDamageRatio);
}

float AOEEffect::DamageFor(const GameUnit& unit) const {
  return BattleTargets::Vehicle == &unit ? Damage * PlayerDamageRatio : Damage;
}

bool AOEEffect::Reaches(engine::Vec2 place) const {
  return !ObstacleLayers.bits || !engine::CastLine(transform.Position(), place, ObstacleLayers);
}

// The nearest first.
std::vector<engine::Vec2> AOEEffect::FindCells() const {
  const engine::Vec2 middle = transform.Position();
  const int most = static_cast<int>(std::ceil(Radius / CellSize));
  std::vector<engine::Vec2> cells;
  for (int y = -most; y <= most; ++y)
    for (int x = -most; x <= most; ++x) {
      const engine::Vec2 cell = engine::Vec2(static_cast<float>(x), static_cast<float>(y)) * CellSize;
      if (cell.Length() > Radius || engine::AtPoint(middle + cell, InvalidLayers) || !Reaches(middle + cell)) continue;
      cells.push_back(cell);
    }
  std::ranges::stable_sort(cells, {}, &engine::Vec2::SquaredLength);
  for (engine::Vec2& cell : cells) cell += middle;
  return cells;
}

engine::Routine AOEEffect::ShowEffect() {
  const std::vector<engine::Vec2> cells = FindCells();
  for (size_t i = 0; i < cells.size(); ++i) {
    const engine::Vec2 place = cells[i] + FxLocalOffset + engine::RandomInCircle(CellSize / 2);
    if (EffectMarkPrefab) Utils::Spawn(*EffectMarkPrefab, place);
    PlaceEffect(place).transform.SetScale(engine::RandomFloat(MinEffectScale, MaxEffectScale));
    if (static_cast<int>(i) % MaxEffectsPerTime == MaxEffectsPerTime - 1) co_await engine::NextFrame();
  }
}

void DamageOverTimeEffect::Fields(engine::FieldList& f) {
  HazardZone::Fields(f);
  f("UseRandomNumEffects", UseRandomNumEffects)("NumEffects", NumEffects)("MinNumEffects", MinNumEffects);
  f("MaxNumEffects", MaxNumEffects)("UseRandomScale", UseRandomScale)("UseRandomFlip", UseRandomFlip);
  f("MinScale", MinScale)("MaxScale", MaxScale)("RegionRadius", RegionRadius)("Offset", Offset);
}

engine::Routine DamageOverTimeEffect::ShowEffect() {
  const int count = UseRandomNumEffects ? engine::RandomInt(MinNumEffects, MaxNumEffects + 1) : NumEffects;
  for (int i = 0; i < count; ++i) {
    co_await engine::NextFrame();
    const engine::Vec2 place = engine::Vec2(transform.Position()) + Offset + engine::RandomInCircle(RegionRadius);
    const float size = UseRandomScale ? engine::RandomFloat(MinScale, MaxScale) : 1;
    const bool flips = UseRandomFlip && Utils::Chance(0.5f);
    PlaceEffect(place).transform.SetLocalScale({flips ? -size : size, size, 1});
  }
}

}  // namespace ZD
