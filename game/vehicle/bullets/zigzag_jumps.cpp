/*
 * Picks the next unit for a spark and moves the bullet there. JumpZigZag lists the candidates in
 * reach, tries them class by class, draws one by lot, then turns the bullet and stops it. Update
 * brings it up to speed over the following frames. The flight record is shared by all of these,
 * and SetStats must fill it before a flight.
 */
#include "game/vehicle/bullets/zigzag_jumps.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/core/utils/random_picks.h"
#include "game/units/game_unit.h"
#include "game/units/target_choice.h"
#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

using engine::Vec2;

void ZigzagJumps::ListIn(engine::FieldList& f) {
  f("iconBullet", iconBullet)("ScaleBullet", ScaleBullet)("maxUnitRandom", maxUnitRandom);
  f("durationMoveJump", durationMoveJump)("animationCurveMove", animationCurveMove);
  f("durationScale", durationScale)("animationCurveScaleTime", animationCurveScaleTime);
}

void ZigzagJumps::SetStats(const ZigzagStats& stats) {
  // Replaces the whole record, so the unit struck last and the jump state of the flight before are
  // gone too.
  flight = {.stats = stats};
  // A flight that ended in mid-jump may have left the icon shrunk.
  if (iconBullet) iconBullet->transform.SetScale(ScaleBullet);
}

bool ZigzagJumps::Strike(GameUnit& unit) {
  if (flight.tmpImpactUnit == &unit) return false;
  flight.tmpImpactUnit = unit;
  flight.hasStruck = true;
  return true;
}

// --- Jumping

bool ZigzagJumps::JumpZigZag(Vec2 impact) {
  ZigzagStats& stats = flight.stats;
  // The flag is set once the first jump is made, so range and speed change from the second on. A
  // radius of 5 with a reduction of 0.2 gives jumps of 5, 4 and 3.2.
  if (flight.isFirstJump) {
    stats.radiusRange *= 1 - stats.reduceRangeAfterJump;
    stats.speedJump *= 1 + stats.percentIncreaseSpeed;
  }
  GameUnit* next = GetNearestUnit(impact);
  // Finding nobody uses up all jumps, so HasJumpsLeft is false from here on.
  stats.maxCounterJump = next ? stats.maxCounterJump - 1 : 0;
  if (!next) return false;
  bullet.Damage *= flight.isFirstJump ? stats.nextDamage : stats.firstDamage;
  flight.nearesUnit = flight.isFirstJump ? nullptr : next;
  flight.isFirstJump = true;
  flight.sinceJump = 0;
  bullet.transform.SetUp(next->HitCenter() - impact);
  bullet.MeasureFrom(impact, std::abs(stats.radiusRange));
  bullet.SetSpeed(0);
  iconBullet->transform.SetScale(0);
  return true;
}

void ZigzagJumps::Update() {
  if (!flight.isFirstJump) return;
  // Without speed it would hang in the air for good.
  if (flight.stats.speedJump == 0) return bullet.Despawn();
  flight.sinceJump += engine::DeltaTime();
  auto share = [this](const engine::Curve& curve, float seconds) {
    // With 0.5 seconds the curve is read at 0.5 after 0.25 seconds, and the share is 1 from 0.5
    // seconds on. A duration of 0 never reaches the division.
    return flight.sinceJump < seconds ? curve.At(flight.sinceJump / seconds) : 1;
  };
  bullet.SetSpeed(flight.stats.speedJump * share(animationCurveMove, durationMoveJump));
  iconBullet->transform.SetScale(ScaleBullet * share(animationCurveScaleTime, durationScale));

  // The exchange clears the goal, so the second aim happens in one frame only.
  const GameUnit* goal = std::exchange(flight.nearesUnit, nullptr).Get();
  if (goal && goal->IsAlive() && goal->HitCollider2D && goal->HitCollider2D->IsRunning())
    bullet.transform.SetUp(goal->HitCenter() - Vec2(bullet.transform.Position()));
}

// --- Whom it jumps to

// Enemies before buildings before obstacles, however far they are.
GameUnit* ZigzagJumps::GetNearestUnit(Vec2 impact) const {
  const std::vector<GameUnit*> all = Candidates(impact);
  using enum ETypePirotity;
  // A class is left for the next when none of its units gets a lot, not only when it is empty.
  for (ETypePirotity type : {Enemy, Buildings, Obstacle, None}) {
    std::vector<GameUnit*> units;
    std::ranges::copy_if(all, std::back_inserter(units), [&](GameUnit* unit) { return unit->typePirotity == type; });
    if (GameUnit* chosen = GetNearestEnemy(std::move(units), impact)) return chosen;
  }
  return nullptr;
}

// The nearest first.
std::vector<GameUnit*> ZigzagJumps::Candidates(Vec2 impact) const {
  std::vector<GameUnit*> units;
  const float reach = flight.stats.radiusRange;
  for (engine::Collider* near : engine::InCircle(bullet.transform.Position(), reach, Helper::GetLayerMaskEnemy())) {
    GameUnit* unit = GameUnit::Of(*near);
    // A unit with several colliders in the circle is listed once.
    if (Helper::CanAttackUnit(unit) && flight.tmpImpactUnit != unit && !std::ranges::count(units, unit))
      units.push_back(unit);
  }
  std::ranges::stable_sort(units, {},
                           [&](GameUnit* unit) { return (Vec2(unit->transform.Position()) - impact).SquaredLength(); });
  return units;
}

// Drawn from the first few that a straight jump reaches. Each has a lot for every unit on its line.
GameUnit* ZigzagJumps::GetNearestEnemy(std::vector<GameUnit*> units, Vec2 impact) const {
  // The sort below moves units about while its key looks up places in the old order, hence the
  // copy.
  const std::vector<GameUnit*> byDistance = units;
  std::ranges::stable_sort(units, {}, [&](const GameUnit* unit) -> std::ptrdiff_t {
    if (order == EOrder::HighestPriorityFirst) return -unit->Pirority();
    // The key is the place of the nearest unit with the same priority. Priorities 2, 1, 2 by
    // distance give keys 0, 1, 0, so the third unit moves ahead of the second.
    return std::ranges::find(byDistance, unit->Pirority(), &GameUnit::Pirority) - byDistance.begin();
  });
  // With maxUnitRandom 3 there are four lots. If the first unit has three on its line and the
  // second two, they get three lots and one; a unit with nobody before the wall gets none.
  const size_t most = maxUnitRandom + 1;
  std::vector<GameUnit*> lots;
  for (size_t i = 0; i < units.size() && lots.size() < most; ++i)
    lots.resize(std::min(lots.size() + UnitsOnLine(impact, *units[i]), most), units[i]);
  return lots.empty() ? nullptr : Utils::Random(lots);
}

// Up to the first wall.
int ZigzagJumps::UnitsOnLine(Vec2 impact, const GameUnit& goal) const {
  int count = 0;
  for (const engine::Hit& hit : engine::CastRayAll(impact, goal.HitCenter() - impact, flight.stats.radiusRange,
                                                   Helper::GetLayerMaskStopsShots())) {
    const GameUnit* unit = GameUnit::Of(*hit.collider);
    if (!unit) break;
    // The unit just struck stands at the start of the ray and must not add a lot.
    if (flight.tmpImpactUnit != unit) ++count;
  }
  return count;
}

}  // namespace ZD
