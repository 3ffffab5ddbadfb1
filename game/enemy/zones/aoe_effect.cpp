/*
 * Spreads fire outwards from a middle point and lets the damage follow its edge. ShowEffect pushes
 * spreadTo out step by step, FindCells picks the cells in the new ring and Kindle sets a flame on
 * each, while Reach hands the same spreadTo to the base class, whose ticks hurt only that far.
 * LeftFire fills in a zone's numbers right after spawning it, which works because the spreading
 * first waits a frame. AOEEffectBoss4 keeps a second list, of spots, that outlasts the flames.
 */
#include "game/enemy/zones/aoe_effect.h"

#include <cmath>
#include <numbers>
#include <utility>

#include "engine/core/object.h"
#include "engine/physics/query.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/data/tables/game_multiplier.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<AOEEffect> registered;
static const engine::Registered<AOEEffectBoss4> registeredSpots;
static const engine::Registered<ExplodeBombShockGun> registeredShock;

void AOEEffect::Fields(engine::FieldList& f) {
  HazardZone::Fields(f);
  f("CellSize", CellSize)("FxLocalOffset", FxLocalOffset)("InvalidLayers", InvalidLayers);
  f("ObstacleLayers", ObstacleLayers)("MinEffectScale", MinEffectScale)("MaxEffectScale", MaxEffectScale);
  f("EffectMarkPrefab", EffectMarkPrefab)("PlayerDamageRatio", PlayerDamageRatio);
}

float AOEEffect::DamageFor(const GameUnit& unit) const {
  return BattleTargets::Current().Vehicle == &unit ? Damage * PlayerDamageRatio : Damage;
}

bool AOEEffect::Reaches(engine::Vec2 place) const {
  return !ObstacleLayers.bits || !engine::CastLine(transform.Position(), place, ObstacleLayers);
}

// The middles of a ring's cells that can burn. The grid lies in the world, so that fires side by side share it.
std::vector<engine::Vec2> AOEEffect::FindCells(float beyond, float within) const {
  const engine::Vec2 middle = transform.Position();
  // Rounds down, not towards zero, so that cells keep their size across the origin: at CellSize
  // 0.5, -0.2 falls in cell -1 and 0.2 in cell 0.
  const auto cellOf = [this](float place) { return std::floor(place / CellSize); };
  std::vector<engine::Vec2> cells;
  for (float y = cellOf(middle.y - within); y <= cellOf(middle.y + within); ++y)
    for (float x = cellOf(middle.x - within); x <= cellOf(middle.x + within); ++x) {
      const engine::Vec2 cell = engine::Vec2{x + 0.5f, y + 0.5f} * CellSize;
      const float distance = (cell - middle).Length();
      // The inner edge is left out and the outer one included, so neighbouring rings never share a
      // cell and none is lit twice.
      if (distance <= beyond || distance > within) continue;
      if ((!InvalidLayers.bits || !engine::AtPoint(cell, InvalidLayers)) && Reaches(cell)) cells.push_back(cell);
    }
  return cells;
}

engine::Routine AOEEffect::ShowEffect() {
  spreadTo = -1;
  co_await engine::NextFrame();
  // A step of zero would never get past Radius. As spreadTo is still -1 here, the zone hurts over
  // its full Radius, without flames.
  if (CellSize <= 0) co_return;
  // Half a cell's diagonal, 0.354 for cells of 0.5. With Radius 1 the edge goes to 0.354, 0.707
  // and 1.061, so the last ring can pass Radius by up to a step.
  const float step = CellSize / std::numbers::sqrt2_v<float>;
  spreadTo = 0;
  int count = 0;
  // Starts below zero so that a cell whose middle is exactly the zone's, at distance 0, still
  // counts as beyond it.
  for (float before = -1; spreadTo <= Radius; before = spreadTo) {
    co_await engine::NextFrame();
    spreadTo += step;
    if (EffectPrefabs.empty()) continue;
    for (const engine::Vec2 cell : FindCells(before, spreadTo)) {
      Kindle(cell + FxLocalOffset + engine::RandomInCircle(CellSize / 2),
             engine::RandomFloat(MinEffectScale, MaxEffectScale));
      if (FillsAFrame(++count)) co_await engine::NextFrame();
    }
  }
  spreadTo = -1;
}

void AOEEffect::Kindle(engine::Vec2 place, float size) { PlaceEffect(place).transform.SetScale(size); }

void AOEEffect::PutOut(engine::Object& effect) {
  if (EffectMarkPrefab) Utils::Spawn(*EffectMarkPrefab, effect.transform.Position());
  HazardZone::PutOut(effect);
}

// --- Left by a burst

void LeftFire::Fields(engine::FieldList& f) {
  f("EffectPrefab", EffectPrefab)("Offset", Offset)("DamageEffect", DamageEffect);
  f("DamageEffectTime", DamageEffectTime)("DamageEffectInterval", DamageEffectInterval);
}

void LeftFire::Light(engine::Vec2 place, float radius) const {
  if (!EffectPrefab) return;
  AOEEffect& fire = Utils::Spawn(*EffectPrefab, place + Offset);
  fire.Radius = radius;
  fire.Damage = DamageEffect * GameMultiplier::GetInstance().Damage;
  fire.Time = DamageEffectTime;
  fire.Interval = DamageEffectInterval;
}

// --- With spots

void AOEEffectBoss4::Fields(engine::FieldList& f) {
  AOEEffect::Fields(f);
  f("SpotTime", SpotTime)("EffectSpot", EffectSpot);
}

void AOEEffectBoss4::OnDisabled() {
  AOEEffect::OnDisabled();
  for (const auto& spot : std::exchange(effectsSpot, {})) Utils::Despawn(spot.Get());
}

void AOEEffectBoss4::Kindle(engine::Vec2 place, float size) {
  AOEEffect::Kindle(place, size);
  if (EffectSpot.empty()) return;
  engine::Object& spot = Utils::Spawn(*Utils::Random(EffectSpot), place);
  spot.transform.SetScale(size);
  // A spot from the pool may still be transparent from the fade in GoOut.
  if (auto* sprite = spot.GetInChildren<engine::SpriteRenderer>()) sprite->color.a = 1;
  effectsSpot.emplace_back(spot);
}

engine::Routine AOEEffectBoss4::GoOut() {
  burning.endTakeDame = true;
  // Emptying the list keeps OnDisabled from cutting the shrinking short. Naming the base's PutOut
  // passes over the override that leaves EffectMarkPrefab behind.
  for (const auto& effect : std::exchange(burning.effects, {}))
    if (effect) HazardZone::PutOut(*effect);
  co_await engine::Seconds(DespawnSpeed);
  for (const auto& spot : effectsSpot)
    if (auto* sprite = spot ? spot->GetInChildren<engine::SpriteRenderer>() : nullptr)
      engine::FadeTo(*sprite, 0, SpotTime).Ease(engine::EEase::Linear);
  // End despawns the zone after this, and OnDisabled takes the spots along, so the wait has to
  // cover the whole fade: 3.05 seconds by default.
  co_await engine::Seconds(SpotTime + Afterglow());
}

}  // namespace ZD
