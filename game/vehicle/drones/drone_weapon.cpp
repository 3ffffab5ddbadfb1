/*
 * Ties the common gun to a drone: damage and reach are asked of the drone at each use, and bullets
 * get a reference to it for their stats. The machine gun splits each bullet into a narrow fan.
 */
#include "game/vehicle/drones/drone_weapon.h"

#include "game/units/battle_targets.h"
#include "game/vehicle/drones/drone_bullet.h"
#include "game/vehicle/drones/drone_ship.h"

namespace ZD {

static const engine::Registered<DroneWeapon> registered;
static const engine::Registered<DroneBazokaWeapon> registeredBazoka;
static const engine::Registered<DroneMachineGunWeapon> registeredMachineGun;

void DroneWeapon::Init(float speed, DroneShip& drone) {
  // Damage, GetBullet and CopyBulletStats all go through this reference, so Init must come before
  // any shot.
  cachedDrone = drone;
  BaseWeapon::Init(speed);
}

float DroneWeapon::Damage() const { return cachedDrone->Damage(); }

void DroneWeapon::Attack() {
  if (BattleTargets::Current().State != GameState::GameOver) ShootAll();
}

BaseBullet& DroneWeapon::GetBullet(const engine::Vec3& place, float angle) {
  BaseBullet& bullet = BaseWeapon::GetBullet(place, angle);
  bullet.SetMaxDistance(cachedDrone->RadiusRange());
  bullet.SetPace(BaseBullet::DOUBLE_PACE);
  return bullet;
}

void DroneWeapon::CopyBulletStats(BaseBullet& bullet) {
  // The cast throws if the gun's bullet is no DroneBullet.
  dynamic_cast<DroneBullet&>(bullet).InitBulletStats(*cachedDrone);
}

void DroneMachineGunWeapon::Fields(engine::FieldList& f) {
  DroneWeapon::Fields(f);
  f("angleBetweenBullet", angleBetweenBullet);
}

void DroneMachineGunWeapon::CreateBullet_Front(float damage) {
  // With a frontBullet of 2 this fires six bullets of a third each, twice the damage in all.
  ShootFan({Angle, angleBetweenBullet, FAN * frontBullet}, damage / FAN, true);
}

void DroneMachineGunWeapon::CreateBullet_Diagonal(float angle, float damage) {
  ShootFan({angle, angleBetweenBullet, FAN}, damage / FAN, false);
}

}  // namespace ZD
