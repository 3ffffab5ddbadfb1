// Beams instead of bullets: one ahead, and one on each side once the vehicle shoots to the sides. Each attack hurts the
// first unit on every beam.
#pragma once

#include <vector>

#include "game/vehicle/weapons/tank_weapon.h"

namespace engine {
class LineRenderer;
}

namespace ZD {

class TankBullet;

class LaserGun : public TankWeapon {
 public:
  void Attack() override;
  void ResetStatsWeapon_SameTarget(GameUnit* target) override;

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 private:
  struct Beam {
    engine::Ref<engine::LineRenderer> line;
    engine::Ref<engine::Object> end;  // the glow where it ends
    float angle = 0;                  // from the gun's
    void Fields(engine::FieldList& f);
  };
  size_t ActiveBeams() const;
  engine::Vec2 Way(const Beam& beam) const;
  engine::Collider* Reach(const Beam& beam, engine::Vec2& end) const;

  std::vector<Beam> beams;             // the first one ahead
  engine::Ref<TankBullet> tankBullet;  // never flies: it knows what a hit does
  float distanceLaser = 5;
  bool isShooting = false;
};

}  // namespace ZD
