#include "game/vehicle/drones/drone_weapon.h"

#include "engine/core/object.h"
#include "game/battle/gameplay_manager.h"
#include "game/vehicle/drones/drone_ship.h"

namespace ZD {

static const engine::Registered<DroneWeapon> registered;
static const engine::Registered<DroneMachineGunWeapon> registeredMachineGun;
static const engine::Registered<DroneZigZagWeapon> registeredZigZag;

void DroneWeapon::Init(float speed, DroneShip& drone) {
  cachedDrone = drone;
  BaseWeapon::Init(speed);
}

float DroneWeapon::Damage() const { return cachedDrone->Damage(); }

void DroneWeapon::Attack() {
  if (GameplayManager::Instance->State() != GameState::GameOver) ShootAll();
}

BaseBullet& DroneWeapon::GetBullet(const engine::Vec3& place, float angle) {
  auto& bullet = dynamic_cast<TankBullet&>(Launch(place, angle, cachedDrone->RadiusRange()));
  bullet.SetSource(*cachedDrone);
  return bullet;
}

void DroneMachineGunWeapon::Fields(engine::FieldList& f) {
  DroneWeapon::Fields(f);
  f("angleBetweenBullet", angleBetweenBullet);
}

void DroneMachineGunWeapon::CreateBullet_Front(float damage) {
  constexpr int FAN = 3;
  for (int i = 0; i < FAN * frontBullet; ++i) {
    BaseBullet& bullet = GetBullet(transform.Position(), FanAngle(Angle, angleBetweenBullet, FAN, i));
    CopyBulletStats(bullet);
    bullet.Damage = damage / FAN;
  }
}

void DroneZigZagWeapon::Fields(engine::FieldList& f) {
  DroneWeapon::Fields(f);
  f("jumps", jumps);
}

BaseBullet& DroneZigZagWeapon::GetBullet(const engine::Vec3& place, float angle) {
  auto& bullet = dynamic_cast<ZigzagBullet&>(DroneWeapon::GetBullet(place, angle));
  bullet.SetStats(jumps);
  return bullet;
}

}  // namespace ZD
