/*
 * Gives rockets from a drone's gun a target at launch and turns them towards it while they fly.
 * The weapon opens its front cone in Init and the side cones when diagonal bullets are added;
 * GetBullet picks the cone for the bullet's direction and stores what it finds as the rocket's
 * lock. The first touch drops the lock, and from then on the rocket no longer steers.
 */
#include "game/vehicle/drones/drone_rocket.h"

#include "engine/physics/collider.h"
#include "game/vehicle/drones/drone_ship.h"

namespace ZD {

static const engine::Registered<DroneRocketWeapon> registeredWeapon;
static const engine::Registered<DroneRocketBullet> registeredBullet;

void DroneRocketWeapon::Fields(engine::FieldList& f) {
  DroneWeapon::Fields(f);
  cones.ListIn(f);
}

void DroneRocketWeapon::Init(float speed, DroneShip& drone) {
  DroneWeapon::Init(speed, drone);
  cones.OpenFront(object, drone.RadiusRange(), 0);
}

void DroneRocketWeapon::UpdateBulletDiagonalBullet(int more) {
  DroneWeapon::UpdateBulletDiagonalBullet(more);
  cones.OpenSides(object, cachedDrone->RadiusRange(), 0);
}

BaseBullet& DroneRocketWeapon::GetBullet(const engine::Vec3& place, float angle) {
  auto& rocket = dynamic_cast<DroneRocketBullet&>(DroneWeapon::GetBullet(place, angle));
  // Cones are chosen by the angle relative to the gun: a bullet at 75 degrees from a gun turned to
  // 30 asks for the cone at 45.
  FieldOfView2D& cone = cones.For(angle - Angle);
  cone.viewRadius = cachedDrone->RadiusRange();  // a drone gets its guns before the vehicle has a range
  rocket.lock = ConeLock::FindTargert(cone, place);
  return rocket;
}

// Its left fan is the one counter-clockwise, unlike that of other guns.
void DroneRocketWeapon::CreateBullets_Diagonal(float left, float right) {
  DroneWeapon::CreateBullets_Diagonal(right, left);
}

// --- The rocket

void DroneRocketBullet::Fields(engine::FieldList& f) {
  DroneBullet::Fields(f);
  f("rotateSpeed", rotateSpeed);
}

void DroneRocketBullet::OnDisabled() {
  DroneBullet::OnDisabled();
  lock = {};
}

void DroneRocketBullet::OnFrame() {
  if (!lock.cachedUnit) return;
  SteerTo(lock.cachedUnit->transform.Position(), rotateSpeed);
  // The reach is measured straight from the start and not along the curve flown. Without a lock
  // this check is not made.
  if ((transform.Position() - StartPosition()).Length() >= lock.radiusCone) Despawn();
}

void DroneRocketBullet::OnEnter(engine::Collider& other) {
  // Dropped first, so that a rocket which goes on through its target doesn't turn back to it.
  lock = {};
  if (const EStruck kind = KindOfContact(other); kind == EStruck::Wall || kind == EStruck::Cover) {
    PlayFx(ImpactPoint(other));
    EndUnlessThrough();
  } else if (GameUnit* unit = Touch(other)) {
    Strike(*unit, MiddleOf(other));
  }
}

void DroneRocketBullet::Strike(GameUnit& unit, engine::Vec2 impact) {
  Excute_FlameAndPoison(unit, Damage);
  const float damage = Damage * (1 + CriticalShare());
  unit.TakeDamage(damage, true);
  PlayFx(impact);
  Execute_Terrorist(unit, damage);
  // This stays last: a bullet that gets disabled loses its stats, and the steps above need them.
  EndUnlessThrough();
}

}  // namespace ZD
