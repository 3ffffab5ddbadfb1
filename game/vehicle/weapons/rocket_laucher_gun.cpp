#include "game/vehicle/weapons/rocket_laucher_gun.h"

#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/rocket_laucher_bullet.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

static const engine::Registered<RocketLaucherGun> registered;

void RocketLaucherGun::Fields(engine::FieldList& f) {
  TankWeapon::Fields(f);
  cones.ListIn(f);
}

void RocketLaucherGun::UpdateStatsWeapon(const std::string& dataWeapon) {
  percentIncreaseFovRocket = SubstatsHelper::Share(Helper::GetSubStats(dataWeapon), "PercentIncreaseFov");
}

void RocketLaucherGun::Init(float speed, BaseTank& vehicle) {
  TankWeapon::Init(speed, vehicle);
  cones.OpenFront(object, vehicle.RangeAttack(), percentIncreaseFovRocket);
}

void RocketLaucherGun::UpdateBulletDiagonalBullet(int more) {
  TankWeapon::UpdateBulletDiagonalBullet(more);
  cones.OpenSides(object, tank->RangeAttack(), percentIncreaseFovRocket);
}

BaseBullet& RocketLaucherGun::GetBullet(const engine::Vec3& place, float angle) {
  auto& rocket = dynamic_cast<RocketLaucherBullet&>(TankWeapon::GetBullet(place, angle));
  rocket.lock = ConeLock::FindTargert(cones.For(angle - Angle), place);
  return rocket;
}

// Its left fan is the one counter-clockwise, unlike that of other guns.
void RocketLaucherGun::CreateBullets_Diagonal(float left, float right) {
  TankWeapon::CreateBullets_Diagonal(right, left);
}

}  // namespace ZD
