// Flame throwers. They fire no bullets, but burn whom they reach, tick by tick, from Shot to Stop.
#pragma once

#include "engine/time/timer.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class ParticleSystem;
}  // namespace engine

namespace ZD {

class FlameWeapon : public GunWeapon {
 public:
  engine::Ref<engine::ParticleSystem> FX;
  float FlameStartSize = 0.3f, FlameEndSize = 1;
  float DamageRate = 1;      // seconds between two ticks; at 0 it only shows its flame, for a second
  float SensorDistance = 2;  // how far it reaches

  using Weapon::Shot;
  void Shot() override;
  void Stop() override;
  void Setup();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Setup(); }
  void OnDisabled() override;

 protected:
  bool FiresBullets() const override { return false; }
  virtual float FlameSpeed() const { return 2 * SensorDistance; }
  virtual void Light(bool on);
  bool Burns();  // it is out while its owner is stunned
  float HeadStart() const { return SensorDistance > 0 ? DamageRate / SensorDistance : 0; }  // of the first tick
  float timer = 0;                                                                          // seconds since the last

 private:
  bool isOut = false;
  engine::Timer ending;
};

// Burns only its owner's target, in a cone.
class FlameGun : public FlameWeapon {
 public:
  float SensorAngle = 30;  // to both sides together

  bool CheckHitTarget(engine::Vec2 direction) const;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  void UpdateSensors();
};

}  // namespace ZD
