// Burns who stands in its flame, tick by tick, from Shot to Stop. The flame takes a moment to reach its full length.
#pragma once

#include "engine/physics/layers.h"
#include "game/enemy/weapons/weapon.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class FlameGun : public Weapon {
 public:
  engine::Ref<engine::ParticleSystem> FX;   // its own template says how long it is
  float DamageRate = 1;                     // seconds between two ticks
  float SensorDistance = 2, Radius = 0.4f;  // how far it reaches, and half its width
  float timeDelayAttack = 0.5f;             // until it does
  engine::LayerMask layerDamage;            // the first of these it meets

  void Shot() override;
  using Weapon::Shot;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  float burning = 0, timer = 0;  // seconds since it began, and since the last tick
};

}  // namespace ZD
