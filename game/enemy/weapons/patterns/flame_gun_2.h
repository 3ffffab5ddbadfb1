// Burns the first who stands in its flame, which takes a moment to reach its full length.
#pragma once

#include "engine/core/layers.h"
#include "game/enemy/weapons/patterns/flame_gun.h"

namespace ZD {

class FlameGun2 : public FlameWeapon {
 public:
  engine::Vec3 Offset{0, 1};  // a point of its own that the flame points at
  engine::LayerMask layerDamage;
  float Radius = 1;               // half its width
  float OffsetDistanceFX = 2.2f;  // the speed of its flames, for each unit of its reach
  float timeDelayAttack = 1;      // until it reaches all the way

  using Weapon::Shot;
  void Shot() override;
  void SetFx(engine::ParticleSystem* flame);

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 protected:
  float FlameSpeed() const override { return SensorDistance * OffsetDistanceFX; }
  virtual void Burn(GameUnit& unit);

 private:
  float distanceDamage() const;  // how far it reaches by now
  float burning = 0;             // seconds since it began
};

// The same for trying out flames: nobody is to blame for what it burns.
class GunTest : public FlameGun2 {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  void Burn(GameUnit& unit) override;
};

}  // namespace ZD
