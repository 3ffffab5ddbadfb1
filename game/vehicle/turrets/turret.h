// Guns that the player's side puts on the ground. Each shoots at the nearest target in its circle until its time is up.
#pragma once

#include "engine/core/event.h"
#include "engine/time/routine.h"
#include "game/vehicle/turrets/sensor.h"

namespace ZD {

class BaseEffect;
class BaseWeapon;

class LoCot_Range : public SensorDetectGameUnit {
 public:
  void UpdateRadius(float more);
};

// The one that a fallen enemy leaves; its numbers are those of the vehicle's substat.
class Substats_Locot : public ObjectOwnsSensor {
 public:
  void Init(BaseTank& tank) override;
  void Fields(engine::FieldList& f) override;

 protected:
  void Arm(BaseTank& tank, float share, float bulletSpeed, float seconds);  // of the vehicle's attack
  float bulletPerSecond = 5;

 private:
  engine::Routine Fight();
  engine::Routine EndAfter(float seconds);
  void Attack();

  engine::Ref<engine::Object> gunIcon;
  std::vector<engine::Ref<BaseWeapon>> lstWeapon;
  engine::Ref<BaseEffect> effectDespawn;
  engine::Event<> OnAttack;
};

// One with numbers of its own.
class MiniTower : public Substats_Locot {
 public:
  void SetUp(float seconds, float speed, float shotsPerSecond, float damageFactor);  // before Init
  void Init(BaseTank& tank) override { Arm(tank, damageMultiplier, bulletSpeed, countDown2Despawn); }
  void Fields(engine::FieldList& f) override;

 private:
  float countDown2Despawn = 20, bulletSpeed = 3, damageMultiplier = 1;
};

// On enemies that leave no turret where they fall.
class Dont_ExcuteSubstats_InitTower : public engine::Component {};

}  // namespace ZD
