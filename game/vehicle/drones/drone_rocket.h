// A drone's rockets: each steers at the nearest unit in the view cone of its direction, until it touches anything.
#pragma once

#include "game/vehicle/bullets/cone_lock.h"
#include "game/vehicle/drones/drone_bullet.h"
#include "game/vehicle/drones/drone_weapon.h"
#include "game/vehicle/weapons/field_of_view.h"

namespace ZD {

class DroneRocketWeapon : public DroneWeapon {
 public:
  void Init(float bulletSpeed, DroneShip& drone) override;
  void UpdateBulletDiagonalBullet(int more) override;
  void Fields(engine::FieldList& f) override;

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;
  void CreateBullets_Diagonal(float left, float right) override;

 private:
  ViewCones cones;
};

// Walls stop it. It never freezes, and hurts also outside of the battle's time.
class DroneRocketBullet : public DroneBullet {
 public:
  ConeLock lock;

  void SetPace(float) override {}  // it flies as fast as the table says

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnEnter(engine::Collider& other) override;
  void OnDisabled() override;

 private:
  void Strike(GameUnit& unit, engine::Vec2 impact);
  float rotateSpeed = 200;  // degrees a second
};

}  // namespace ZD
