/*
 * Draws a random grid point around the target and, if it is one of the four corners, launches
 * three turrets from the gun. LandingPoints works out the places, and Launch fits each to the
 * arena and its walls before it sends a turret there. The target's position is taken before the
 * gun turns, so the turrets land around where it stood then.
 */
#include "game/bosses/zone_25/skill_2_usung.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "game/bosses/zone_25/usung.h"
#include "game/core/pool/spawn.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<Skill2_USung> registered;

static constexpr int CORNERS = 4;
static constexpr float SEARCH_LENGTH = 5;

void Skill2_USung::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f("_offset", gridOffset)("row", row)("column", column)("offset", offset)("objectDistance", objectDistance);
  f.Required("USungPrefab", USungPrefab).Required("Sung", Sung).Required("pointShoot", pointShoot);
  f("timeRotate", timeRotate)("speedUSung", speedUSung)("layerRayCast", layerRayCast);
}

std::array<Vec2, 3> Skill2_USung::LandingPoints(Vec2 target, int corner) const {
  const auto point = [&](int index) {
    // The index runs along y first, then x. With column 2, objectDistance 1 and no offsets, corner
    // 0 gives (0, 0), then (0.5, 1) on the top side and (1, 0.5) on the right.
    const Vec2 cell{static_cast<float>(index / column), static_cast<float>(index % column)};
    return target + Vec2(gridOffset) + cell * objectDistance + Vec2{offset, offset};
  };
  const auto across = [&](int a, int b) { return Vec2{(point(a).x + point(b).x) / 2, point(a).y}; };
  const auto along = [&](int a, int b) { return Vec2{point(a).x, (point(a).y + point(b).y) / 2}; };
  return {point(corner), corner % 2 == 0 ? across(1, 3) : across(0, 2), corner < 2 ? along(2, 3) : along(0, 1)};
}

engine::Routine Skill2_USung::IEAttack() {
  const Vec2 target = TargetPosition();
  // An empty grid gives CORNERS, which counts as no corner, so the gun turns but nothing is
  // launched.
  const int randomPoint = row * column > 0 ? engine::RandomInt(0, row * column) : CORNERS;
  co_await TurnToTarget(Sung->transform, timeRotate);
  if (randomPoint < CORNERS) {
    const auto listPointSpawn = LandingPoints(target, randomPoint);
    Launch(listPointSpawn[0], 0).corner = randomPoint;
    Launch(listPointSpawn[1], 90).thisRight = true;
    Launch(listPointSpawn[2], 180).thisRight = false;
  }
  // The gun swings back while the attack already counts as done.
  turn = engine::TurnLocalTo(Sung->transform, 0, timeRotate, engine::ETurn::Shortest);
  ReportDone();
}

// None lands outside the boss's box, where nobody could shoot it.
USung_MB25& Skill2_USung::Launch(Vec2 place, float searchAngle) {
  const engine::Box& arena = Owner->PatrolBox;
  place = {std::clamp(place.x, arena.min.x, arena.max.x), std::clamp(place.y, arena.min.y, arena.max.y)};
  // Within SEARCH_LENGTH the nearest hit in the given direction becomes the landing place; without
  // one it stays as it was.
  if (const engine::Hit hit = engine::CastRay(place, engine::Direction(searchAngle), SEARCH_LENGTH, layerRayCast))
    place = hit.point;
  USung_MB25& turret = Utils::Spawn(*USungPrefab, pointShoot->transform.Position());
  // It cannot be hit in flight; landing switches the collider on again.
  turret.HitCollider2D->SetEnabled(false);
  const auto land = [&turret] {
    turret.Anim->Trigger("Idle");
    turret.HitCollider2D->SetEnabled(true);
  };
  engine::MoveTo(turret.transform, place, engine::AtSpeed(speedUSung)).OnComplete({&turret, land});
  return turret;
}

}  // namespace ZD
