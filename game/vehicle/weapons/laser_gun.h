// Beams instead of bullets: one ahead, and one on each side once the vehicle shoots to the sides. Each attack hurts the
// first unit on every beam, with all of a bullet's effects.
#pragma once

#include <vector>

#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

class LaserGroup;
class TankBullet;

class LaserGun : public TankWeapon {
 public:
  void Attack() override;
  void ResetStatsWeapon_SameTarget(GameUnit* /*target*/) override { litBeams = 0; }

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 private:
  struct Beam {
    engine::Ref<LaserGroup> light;
    float angle = 0;  // from the gun's
    void Fields(engine::FieldList& f);
  };
  struct Reach {
    engine::Collider* struck = nullptr;
    engine::Vec2 end;
  };
  Reach Cast(const Beam& beam) const;

  std::vector<Beam> beams;             // the first one ahead
  engine::Ref<TankBullet> tankBullet;  // never flies: it knows what a hit does
  float distanceLaser = 5;
  size_t litBeams = 0;  // none without a target
};

}  // namespace ZD
