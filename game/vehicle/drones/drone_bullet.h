// A drone's bullet. It flies over walls, and its hit is simpler than the vehicle's: critical, flame, poison, ice, and
// shrapnel from what it fells. Bullets to the sides carry no stats: they do their plain damage.
#pragma once

#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

class DroneShip;
class GameUnit;
struct DroneBulletStats;

class DroneBullet : public BaseBullet {
 public:
  void InitBulletStats(DroneShip& drone);

  void OnEnter(engine::Collider& other) override;
  void OnDisabled() override;

 protected:
  GameUnit* Touch(engine::Collider& other);  // notes the contact; none for hazards and for what is no unit
  static engine::Vec2 MiddleOf(const engine::Collider& struck);

  // The steps of a hit. Without stats they do nothing.
  float CriticalShare() const;  // rolled: what comes to the damage, or 0
  void Excute_FlameAndPoison(GameUnit& unit, float damage) const;
  void Excute_IceStrike(GameUnit& unit) const;
  void Execute_Terrorist(GameUnit& unit, float damage) const;  // if that was an enemy's end

 private:
  const DroneBulletStats* Stats() const;
  engine::Ref<DroneShip> statsOwner;
};

// Bursts where it strikes. Its hit effect is a HItBazokaEffect.
class DroneBazokaBullet : public DroneBullet {
 public:
  void PlayFx(engine::Vec2 point) override;
};

}  // namespace ZD
