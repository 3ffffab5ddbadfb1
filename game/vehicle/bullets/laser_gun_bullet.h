// A bullet that draws a thread of light from where it was fired.
#pragma once

#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

class LaserGroup;

class LaserGunBullet : public TankBullet {
 public:
  void SetPace(float) override {}  // it flies as fast as the table says

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;
  void OnDisabled() override;

 private:
  engine::Ref<LaserGroup> laserBeam;  // template
  engine::LifeRef<LaserGroup> thread;
};

}  // namespace ZD
