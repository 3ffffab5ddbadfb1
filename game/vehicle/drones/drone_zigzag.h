// A drone's sparks, which jump from one unit to the next. They are never critical, and don't freeze.
#pragma once

#include "game/vehicle/bullets/zigzag_jumps.h"
#include "game/vehicle/drones/drone_bullet.h"
#include "game/vehicle/drones/drone_weapon.h"

namespace ZD {

class DroneZigZagWeapon : public DroneWeapon {
 public:
  void UpdateStatsWeapon(const std::string& dataDrones) override;

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;

 private:
  ZigzagStats stats;
};

class DroneZigZagBullet : public DroneBullet {
 public:
  void SetStats(const ZigzagStats& stats) { jumps.SetStats(stats); }

  void Fields(engine::FieldList& f) override;
  void OnFrame() override { jumps.Update(); }
  void OnEnter(engine::Collider& other) override;
  void OnDisabled() override;

 private:
  void HitUnit(GameUnit& unit);
  ZigzagJumps jumps{*this, ZigzagJumps::EOrder::HighestPriorityFirst, 0.2f};
};

}  // namespace ZD
