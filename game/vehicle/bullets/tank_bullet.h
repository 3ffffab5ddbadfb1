// The vehicle's bullet. A hit is worth more or less by what the vehicle has learned, and the vehicle hears of it.
#pragma once

#include "game/units/stats/bullet_stats.h"
#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

class BaseTank;
class GameUnit;

class TankBullet : public BaseBullet {
 public:
  void SetSource(BaseTank& vehicle);
  bool hasStats = false;  // it carries the vehicle's effects

  void Strike(const engine::Collider& other);  // hurts the unit there, if it can be hurt

  void OnDisabled() override;
  void OnEnter(engine::Collider& other) override;

 protected:
  virtual void HitUnit(GameUnit& unit);
  virtual void AfterHit(bool wasUnit);  // ends it, or not
  virtual bool IsCritical(const BulletStats& stats);
  const BulletStats* Stats() const;  // none when it carries no effects

 private:
  float DamageFor(GameUnit& unit, const BulletStats& stats);
  void Execute_PiercingShot(const PiercingShot_Stats& piercing, float& damage);
  void ExcuteSubstats(GameUnit& unit, const BulletStats& stats);

  engine::Ref<BaseTank> tank;
  int peircingCount = 0;  // units that it still goes through
};

}  // namespace ZD
