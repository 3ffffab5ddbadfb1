/*
 * Turns what physics finds in a piece of the map into two kinds of answer: units worth shooting
 * at, and Threat shapes to keep away from. The FoesIn, SkillHoldersIn and ThreatsIn searches ask
 * for colliders by layer and then sort them out by the unit or component behind each. Every shape
 * ends as a turned box with a rim, so a single distance formula serves bullets, zones, signs and
 * bodies. Nothing is remembered between calls, and velocity stays zero here.
 */
#include "game/battle/robot/robot_sight.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/sprite.h"
#include "game/battle/hazards/iron_nails.h"
#include "game/battle/hazards/obstacle_impact.h"
#include "game/battle/skills/drop_skill_wave_campaign.h"
#include "game/enemy/zones/damage_zone.h"
#include "game/enemy/zones/danger_sign.h"
#include "game/enemy/zones/enemy_hit_player.h"
#include "game/enemy/zones/hazard_zone.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/enemy/zones/map_bomb.h"
#include "game/units/game_unit.h"
#include "game/units/target_choice.h"

namespace ZD {

using engine::Box;
using engine::Collider;
using engine::Vec2;

// Works in the box's own axes: `along` and `across` tell how far the point lies beyond each pair
// of sides. Past a corner both are positive and make a right triangle: with half {2, 1} and a
// point at {5, 5} they are 3 and 4, so the distance is 5 less the rim. Otherwise the larger one
// counts, which is negative inside.
float Threat::DistanceTo(Vec2 point, float secondsAhead) const {
  const float x = point.x - center.x - velocity.x * secondsAhead, y = point.y - center.y - velocity.y * secondsAhead;
  const float along = std::fabs(x * right.x + y * right.y) - half.x;
  const float across = std::fabs(y * right.x - x * right.y) - half.y;
  return (along > 0 && across > 0 ? std::sqrt(along * along + across * across) : std::max(along, across)) - rim;
}

// A boss passes whatever its type; other units need one of the four types.
static bool IsFoe(const GameUnit* unit) {
  using enum EEnemyType;
  if (!Helper::CanAttackUnit(unit)) return false;
  const EEnemyType type = unit->unitType;
  return unit->IsBoss() || type == Human || type == Ground || type == Air || type == Building;
}

// A unit may own several colliders in the area, so the search through `foes` keeps it from being
// listed twice.
std::vector<GameUnit*> FoesIn(const Box& area) {
  std::vector<GameUnit*> foes;
  for (const Collider* collider : engine::InBox(area.Center(), area.Size(), 0, Helper::GetLayerMaskEnemy()))
    if (GameUnit* unit = GameUnit::Of(*collider); IsFoe(unit) && std::ranges::find(foes, unit) == foes.end())
      foes.push_back(unit);
  return foes;
}

std::vector<GameUnit*> SkillHoldersIn(const Box& area) {
  std::vector<GameUnit*> holders;
  for (const Collider* collider : engine::InBox(area.Center(), area.Size(), 0, Helper::GetLayerMaskEnemy())) {
    GameUnit* unit = GameUnit::Of(*collider);
    const auto* holder = Helper::CanAttackUnit(unit) ? unit->Get<DropSkill_WaveCampaign>() : nullptr;
    if (holder && holder->CanDropSkill()) holders.push_back(unit);
  }
  return holders;
}

// Takes the size before turning, since the bounds of a turned object are wider than the object. A
// mirrored object has a negative scale, and std::abs keeps the halves positive.
static Threat Turned(engine::Object& object, Vec2 center, Vec2 size) {
  const Vec2 scale = object.transform.Scale();
  return {object, center, Vec2{std::abs(size.x * scale.x), std::abs(size.y * scale.y)} / 2, object.transform.Right()};
}

// A capsule is taken as its full box, so its round ends count as corners. Other kinds of collider
// fall back to their upright bounds.
static Threat ShapeOf(const Collider& collider) {
  const Box bounds = collider.Bounds();
  if (dynamic_cast<const engine::CircleCollider*>(&collider))
    return {.object = collider.object, .center = bounds.Center(), .rim = bounds.Size().x / 2};
  if (auto* box = dynamic_cast<const engine::BoxCollider*>(&collider))
    return Turned(collider.object, bounds.Center(), box->Size());
  if (auto* capsule = dynamic_cast<const engine::CapsuleCollider*>(&collider))
    return Turned(collider.object, bounds.Center(), capsule->Size());
  return {collider.object, bounds.Center(), bounds.Size() / 2};
}

static Threat ShapeOf(const DangerSign& sign) {
  if (const Collider* collider = sign.Get<Collider>()) return ShapeOf(*collider);
  const auto& sprite = sign.object.Need<engine::SpriteRenderer>();
  Threat shape = Turned(sign.object, sprite.Bounds().Center(), sprite.Size());
  // The box becomes a circle: half {3, 3} turns into half {0, 0} with rim 3. Leaving half in place
  // would count the radius twice.
  if (sign.round) shape.rim = std::exchange(shape.half, {}).x;
  return shape;
}

template <class... Kinds>
static bool HasOneOf(const engine::Object& object) {
  return (object.Get<Kinds>() || ...);
}

std::vector<Threat> ThreatsIn(const Box& area) {
  static const engine::LayerMask bullets{"ENEMY_BULLET", "ENEMY_BULLET_SKY", "ENEMY_PLAYER_BULLET"};
  static const engine::LayerMask touching{"Default", "AREA", "ENEMY", "HITABLE"};
  std::vector<Threat> threats;
  for (const Collider* bullet : engine::InBox(area.Center(), area.Size(), 0, bullets))
    threats.push_back(ShapeOf(*bullet));
  for (const Collider* zone : engine::InBox(area.Center(), area.Size(), 0, touching))
    if (HasOneOf<BossKillZone, EnemyHitPlayer, DamageZone, MapBomb, IronNails, ObstacleImpactDamingPlayer>(
            zone->object))
      threats.emplace_back(ShapeOf(*zone)).isTouch = true;
  // These are not found by collider, so their overlap with the area is tested here. What is no
  // HazardZone must be a DangerSign, as the static_cast doesn't check.
  for (const auto& danger : Dangers::Current().Shown()) {
    const auto* fire = dynamic_cast<const HazardZone*>(danger.Get());
    const Threat shape = fire
                             ? Threat{.object = fire->object, .center = fire->transform.Position(), .rim = fire->Radius}
                             : ShapeOf(static_cast<const DangerSign&>(*danger));
    // The point of the area closest to the shape's centre. A circle of radius 2 whose centre lies
    // 3 outside is still 1 away from it and is left out.
    const Vec2 nearest{std::clamp(shape.center.x, area.min.x, area.max.x),
                       std::clamp(shape.center.y, area.min.y, area.max.y)};
    if (shape.DistanceTo(nearest, 0) <= 0) threats.push_back(shape);
  }
  return threats;
}

Threat BodyOf(const GameUnit& foe) {
  return foe.HitCollider2D ? ShapeOf(*foe.HitCollider2D) : Threat{foe.object, foe.HitCenter()};
}

// "Crab12" gives "Crab". For a name of digits alone npos + 1 wraps to 0, and the result is empty.
std::string WithoutNumber(const std::string& name) { return name.substr(0, name.find_last_not_of("0123456789") + 1); }

std::string NameOf(const GameUnit& unit) {
  return unit.IsBoss() ? unit.object.Name() : WithoutNumber(unit.object.Name());
}

// Another foe in the way also counts as free, because the shot then hits somebody worth hitting.
bool IsLineOfFireFree(Vec2 from, const GameUnit& foe) {
  const engine::Hit hit = engine::CastLine(from, foe.HitCenter(), Helper::GetLayerMaskStopsShots());
  if (!hit) return true;
  const GameUnit* reached = GameUnit::Of(*hit.collider);
  return reached == &foe || IsFoe(reached);
}

}  // namespace ZD
