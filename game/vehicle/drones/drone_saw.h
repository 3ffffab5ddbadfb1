// A drone's blades: they cut through everything to the end of the vehicle's range, and again on their way back.
#pragma once

#include "game/vehicle/drones/drone_bullet.h"
#include "game/vehicle/drones/drone_weapon.h"

namespace ZD {

// It teaches the vehicle's own blades to come back.
class DroneSawGunWeapon : public DroneWeapon {
 public:
  void UpdateStatsWeapon(const std::string& dataDrones) override;
};

// It hurts also outside of the battle's time.
class DroneSawGunBullet : public DroneBullet {
 public:
  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnFar() override;
  void OnEnter(engine::Collider& other) override;
  void OnDisabled() override;

 private:
  engine::Ref<engine::Object> iconBullet;  // spins
  float percentDamageComeBack = 0.2f;      // of its damage, for each hit after the first
  bool isComingStartPos = false;
  int counterPiecringEnemy = 0;
};

}  // namespace ZD
