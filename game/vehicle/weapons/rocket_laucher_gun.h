// Its rockets lock on the nearest unit in the view cone of their direction.
#pragma once

#include "game/vehicle/weapons/field_of_view.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

class RocketLaucherGun : public TankWeapon {
 public:
  void UpdateStatsWeapon(const std::string& dataWeapon) override;  // before Init
  void Init(float bulletSpeed, BaseTank& vehicle) override;
  void UpdateBulletDiagonalBullet(int more) override;

  void Fields(engine::FieldList& f) override;

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;
  void CreateBullets_Diagonal(float left, float right) override;

 private:
  ViewCones cones;
  float percentIncreaseFovRocket = 0;
};

}  // namespace ZD
