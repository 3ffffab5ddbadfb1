// A bullet of the vehicle, or of one of its drones. A hit is worth more or less by what its shooter has learned, and
// the vehicle hears of its own.
#pragma once

#include "game/units/stats/bullet_stats.h"
#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

class BaseTank;
class DroneShip;
class GameUnit;

class TankBullet : public BaseBullet {
 public:
  void SetSource(BaseTank& vehicle);
  void SetSource(DroneShip& ship);
  bool hasStats = false;  // it carries its shooter's effects

  void Strike(const engine::Collider& other);  // hurts the unit there, if it can be hurt

  void OnDisabled() override;
  void OnEnter(engine::Collider& other) override;

 protected:
  virtual void HitUnit(GameUnit& unit);
  virtual void AfterHit(bool wasUnit);  // ends it, or not
  virtual bool IsCritical(const CommonBulletStats& stats);
  const BulletStats* Stats() const;  // the vehicle's; none when it carries no effects, or a drone's
  bool IsFromDrone() const { return static_cast<bool>(drone); }

 private:
  void HitFromDrone(GameUnit& unit);
  void AddCritical(GameUnit& unit, const CommonBulletStats& stats, float& damage);
  float DamageFor(GameUnit& unit, const BulletStats& stats);
  void Execute_PiercingShot(const PiercingShot_Stats& piercing, float& damage);
  void ExcuteSubstats(GameUnit& unit, const BulletStats& stats);

  engine::Ref<BaseTank> tank;
  engine::Ref<DroneShip> drone;
  int peircingCount = 0;  // units that it still goes through
};

}  // namespace ZD
