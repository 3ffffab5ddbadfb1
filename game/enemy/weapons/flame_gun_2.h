// Burns the first who stands in its flame, tick by tick, from Shot to Stop. The flame takes a moment to reach its
// full length.
#pragma once

#include "engine/physics/layers.h"
#include "engine/time/timer.h"
#include "game/enemy/weapons/weapon.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class FlameGun2 : public Weapon {
 public:
  engine::Ref<engine::ParticleSystem> FX;
  engine::Vec3 Offset{0, 1};  // a point of its own that the flame points at
  engine::LayerMask layerDamage;
  float FlameStartSize = 0.3f, FlameEndSize = 1;
  float DamageRate = 1;                  // seconds between two ticks; at 0 it only shows its flame, for a second
  float SensorDistance = 2, Radius = 1;  // how far it reaches, and half its width
  float OffsetDistanceFX = 2.2f;         // the speed of its flames, for each unit of its reach
  float timeDelayAttack = 1;             // until it reaches all the way

  using Weapon::Shot;
  void Shot() override;
  void Stop() override;
  void SetFx(engine::ParticleSystem* flame);
  void Setup();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Setup(); }
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  virtual void Burn(GameUnit& unit);

 private:
  float Reach() const;
  float burning = 0, timer = 0;  // seconds since it began, and since the last tick
  engine::Timer ending;
};

// The same for trying out flames: nobody is to blame for what it burns.
class GunTest : public FlameGun2 {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  void Burn(GameUnit& unit) override;
};

}  // namespace ZD
