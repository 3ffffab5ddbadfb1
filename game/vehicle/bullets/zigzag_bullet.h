// A spark that jumps from one enemy to the next.
#pragma once

#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

class ZigzagBullet : public TankBullet {
 public:
  // What the gun gives it for each flight.
  struct Jumps {
    int count = 0;  // after the first hit
    float range = 0, speed = 0;
    float firstDamage = 1, nextDamage = 1;  // times the damage before
    float rangeLoss = 0, speedGain = 0;     // at each jump but the first
    bool keepsCritical = false;             // after a critical hit all others are
    void Fields(engine::FieldList& f);
  };
  void SetStats(const Jumps& stats) { jumps = stats; }

  void OnDisabled() override;

 protected:
  void HitUnit(GameUnit& unit) override;
  void AfterHit(bool wasUnit) override;
  bool IsCritical(const CommonBulletStats& stats) override;

 private:
  void JumpZigZag();
  GameUnit* NextUnit() const;

  Jumps jumps;
  engine::LifeRef<GameUnit> tmpImpactUnit;  // struck last
  bool isFirstJump = false;                 // it has jumped
  bool allJumpCritDamage = false;
};

}  // namespace ZD
