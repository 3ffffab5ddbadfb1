/*
 * Chooses what to shoot at by casting a ray at each candidate and taking what the ray meets.
 * GetNearestUnitPirority goes through the classes in turn, and GetNearestEnemy goes through one
 * class from the highest priority down. The helpers above them tell which units can be hurt and
 * which layers matter.
 */
#include "game/units/target_choice.h"

#include <algorithm>
#include <limits>
#include <vector>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/utils/constant.h"
#include "game/units/game_unit.h"

namespace ZD::Helper {

using engine::Vec2;

// The steps alone don't keep the classes apart: a building with 900 comes to 1100, an enemy with 0
// to 1000. The enemy is still shot first, because GetNearestUnitPirority asks class by class.
int GetPirority(ETypePirotity type, int basePrirotity) {
  switch (type) {
    case ETypePirotity::Enemy:
      return basePrirotity + 1000;
    case ETypePirotity::Buildings:
      return basePrirotity + 200;
    case ETypePirotity::Obstacle:
      return basePrirotity + 100;
    case ETypePirotity::None:
      break;
  }
  return basePrirotity;
}

bool CanAttackUnit(const GameUnit* unit) {
  return unit && unit->IsAlive() && unit->CanBeAttacked && unit->TakeDamageByPlayerBullet;
}

engine::LayerMask GetLayerMaskEnemy() {
  static const engine::LayerMask mask{Constant::LAYER_ENEMY, Constant::LAYER_HITABLE,
                                      Constant::LAYER_BLOCK_PLAYER_AND_ENEMY_HITABLE};
  return mask;
}

engine::LayerMask GetLayerMaskStopsShots() {
  // Worked out on the first call and kept, so later changes to which layers meet aren't noticed.
  static const engine::LayerMask mask = engine::LayersMeeting(engine::LayerNumber(Constant::LAYER_PLAYER_BULLET));
  return mask;
}

GameUnit* GetNearestUnitPirority(Units units, const engine::Transform& owner, float range) {
  for (ETypePirotity type :
       {ETypePirotity::Enemy, ETypePirotity::Buildings, ETypePirotity::Obstacle, ETypePirotity::None})
    if (GameUnit* found = GetNearestEnemy(units, owner, range, type)) return found;
  return nullptr;
}

GameUnit* GetNearestEnemy(Units units, const engine::Transform& owner, float range, ETypePirotity typeCheck) {
  // Shared by all calls, so this must not run on two threads at once.
  static std::vector<std::pair<int, GameUnit*>> byPriority;  // keeps its memory from shot to shot
  byPriority.clear();
  for (const auto& unit : units)
    if (unit && unit->typePirotity == typeCheck && unit->IsAlive())
      byPriority.emplace_back(unit->Pirority(), unit.Get());
  std::ranges::stable_sort(byPriority, std::greater(), [](const auto& entry) { return entry.first; });

  const Vec2 from = owner.Position();
  GameUnit* nearest = nullptr;
  float best = std::numeric_limits<float>::max();
  for (size_t i = 0; i < byPriority.size(); ++i) {
    auto [priority, unit] = byPriority[i];
    // Lower priorities are tried only while nothing has been reached. A find means that i is past
    // 0, so the entry before exists.
    if (nearest && priority != byPriority[i - 1].first) break;
    const Vec2 way = unit->HitCenter() - from;
    const engine::Hit hit = engine::CastRay(from, way, range, GetLayerMaskStopsShots());
    // May be another unit than the one aimed at. One of the same class is taken in its place,
    // whatever its priority; one of another class blocks the shot.
    GameUnit* reached = hit ? GameUnit::Of(*hit.collider) : nullptr;
    if (!reached || reached->typePirotity != typeCheck) continue;
    const float distance = (reached->HitCenter() - from).Length();
    // At equal distances a unit reached by the ray aimed at it replaces the earlier find.
    if (distance < best || (reached == unit && distance == best)) {
      nearest = reached;
      best = distance;
    }
  }
  return nearest;
}

}  // namespace ZD::Helper
