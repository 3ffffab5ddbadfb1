/*
 * Flies a plane once along a path and destroys it at the end. On start it subscribes to its ship's
 * event, so that the ship can make it die early, and takes the path the ship has chosen, or the
 * first without a ship. Growing, shrinking and moving then run as separate tweens, and only the
 * move's completion ends the plane.
 */
#include "game/enemy/kinds/mini_air_plane.h"

#include "engine/time/tween.h"
#include "game/units/flying_enemy.h"

namespace ZD {

static const engine::Registered<MiniAirPlane> registered;

void MiniAirPlanePath::Fields(engine::FieldList& f) { f("TimeToGo", TimeToGo)("PathPoints", PathPoints); }

void MiniAirPlane::Fields(engine::FieldList& f) {
  f.Required("icon", icon);
  f("father", father)("Paths", Paths)("DestroyThisWhenDie", &MiniAirPlane::DestroyThisWhenDie);
}

void MiniAirPlane::OnStarted() {
  MiniAirPlaneFather* ship = father ? father->Get<MiniAirPlaneFather>() : nullptr;
  if (ship) ship->destroyChildEnemyWhenAttack2Die.Add(this, &MiniAirPlane::DestroyWhenFatherDie);
  const MiniAirPlanePath& path = Paths.at(ship ? ship->miniAirPlaneChoosePath : 0);
  std::vector<engine::Vec3> waypoints;
  for (const auto& point : path.PathPoints) waypoints.push_back(point->transform.Position());

  engine::ScaleTo(icon->transform, 1, 0.7f);
  // Shrinking ends together with the flight: a path of 4 s starts it at 3.5 s. Below 1.2 s in all
  // it would overlap the 0.7 s of growing.
  engine::ScaleTo(icon->transform, 0.7f, 0.5f).Delay(path.TimeToGo - 0.5f);
  engine::MoveAlong(transform, waypoints, engine::EPath::CatmullRom, path.TimeToGo)
      .Ease(engine::EEase::Linear)
      .Facing(0.01f)
      .OnComplete({this, [this] { object.Destroy(); }});
}

void MiniAirPlane::DestroyWhenFatherDie() { object.Need<FlyingEnemy>().Die(); }

}  // namespace ZD
