#include "game/vehicle/weapons/rocket_laucher_weapon.h"

#include "game/units/game_unit.h"
#include "game/vehicle/bullets/rocket_bullet.h"

namespace ZD {

static const engine::Registered<RocketLaucherWeapon> registered;

void RocketLaucherWeapon::SetDestination(engine::Vec2 point) {
  target = nullptr;
  destination = point;
}

void RocketLaucherWeapon::SetDestination(GameUnit& unit) {
  target = unit;
  destination = {};
}

BaseBullet& RocketLaucherWeapon::GetBullet(const engine::Vec3& place, float angle) {
  auto& rocket = dynamic_cast<RocketBullet&>(BaseWeapon::GetBullet(place, angle));
  target ? rocket.SetDestination(*target) : rocket.SetDestination(destination);
  SetDestination(engine::Vec2{});
  return rocket;
}

}  // namespace ZD
