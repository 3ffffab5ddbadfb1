#include "game/vehicle/bullets/rocket_laucher_bullet.h"

#include <limits>

#include "game/battle/map_manager.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<RocketLaucherBullet> registered;

void RocketLaucherBullet::Fields(engine::FieldList& f) {
  TankBullet::Fields(f);
  f("viewAngle", viewAngle)("rotateSpeed", rotateSpeed);
}

void RocketLaucherBullet::Init(float damage, float speed) {
  TankBullet::Init(damage, speed);
  GameUnit* target = FindTargert();
  if (!target) return;
  engine::Flight flight{.speed = speed, .angle = transform.Angle(), .course = engine::ECourse::Homing};
  flight.target = target->object;
  flight.homingSpeed = rotateSpeed;
  Launch(flight);
}

GameUnit* RocketLaucherBullet::FindTargert() const {
  if (!MapManager::Instance) return nullptr;
  GameUnit* nearest = nullptr;
  float best = std::numeric_limits<float>::max();
  for (const auto& unit : MapManager::Instance->availableUnit) {
    if (!unit || !unit->IsAlive()) continue;
    const engine::Vec2 way = unit->HitCenter() - transform.Position();
    const float aside = std::abs(engine::AngleBetween(transform.Angle() + 90, engine::AngleOf(way)));
    if (aside >= viewAngle / 2 || way.Length() >= best) continue;
    nearest = unit.Get();
    best = way.Length();
  }
  return nearest;
}

}  // namespace ZD
