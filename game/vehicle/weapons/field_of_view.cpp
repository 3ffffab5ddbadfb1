#include "game/vehicle/weapons/field_of_view.h"

#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<FieldOfView2D> registered;

void FieldOfView2D::Fields(engine::FieldList& f) {
  f("viewRadius", viewRadius)("viewAngle", viewAngle)("obstacleMask", obstacleMask)("detectionMask", detectionMask);
}

void FieldOfView2D::InitRadius(float radius, float angle, float percentAdded) {
  viewRadius = radius;
  viewAngle = angle + angle * percentAdded;
}

Vec2 FieldOfView2D::DirFromAngle(float degrees, bool global) const {
  return engine::Direction(global ? degrees : degrees + transform.Angle());
}

std::vector<const engine::Collider*> FieldOfView2D::FindVisibleTargets() const {
  std::vector<const engine::Collider*> visibleTargets;
  const Vec2 eye = transform.Position(), facing = DirFromAngle(0, false);
  for (const engine::Collider* near : engine::InCircle(eye, viewRadius, detectionMask)) {
    const Vec2 way = Vec2(near->transform.Position()) - eye;
    const float aside = std::abs(engine::AngleOf({facing.Dot(way), facing.Cross(way)}));
    if (aside < viewAngle / 2 && !engine::CastRay(eye, way, way.Length(), obstacleMask)) visibleTargets.push_back(near);
  }
  return visibleTargets;
}

std::vector<GameUnit*> FieldOfView2D::GetUnitVisible() const {
  std::vector<GameUnit*> units;
  for (const engine::Collider* target : FindVisibleTargets())
    if (GameUnit* unit = GameUnit::Of(*target); unit && unit->IsAlive()) units.push_back(unit);
  return units;
}

// --- The cones of a gun

void ViewCones::ListIn(engine::FieldList& f) {
  f.Required("fovPrefabs", fovPrefabs);
  f("viewAngleFront", viewAngleFront);
  f("viewAngleDiagonalLeft", viewAngleDiagonalLeft)("viewAngleDiagonalRight", viewAngleDiagonalRight);
}

FieldOfView2D& ViewCones::InitFov(engine::Ref<FieldOfView2D>& cone, engine::Object& gun, float angle) {
  if (!cone) cone = gun.world.Copy(fovPrefabs->object, &gun).Need<FieldOfView2D>();
  cone->transform.SetLocalAngle(angle);
  return *cone;
}

void ViewCones::OpenFront(engine::Object& gun, float radius, float percentAdded) {
  InitFov(fov_front, gun, 90).InitRadius(radius, viewAngleFront, percentAdded);
}

void ViewCones::OpenSides(engine::Object& gun, float radius, float percentAdded) {
  InitFov(fov_diagonal_right, gun, 45).InitRadius(radius, viewAngleDiagonalRight, percentAdded);
  InitFov(fov_diagonal_left, gun, 135).InitRadius(radius, viewAngleDiagonalLeft, percentAdded);
}

FieldOfView2D& ViewCones::For(float degreesAside) const {
  return *(degreesAside == 0 ? fov_front : degreesAside > 0 ? fov_diagonal_left : fov_diagonal_right);
}

}  // namespace ZD
