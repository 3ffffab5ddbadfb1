// A spark that jumps from one enemy to the next. Its first hit may stun, and equipment lets a critical hit make all its
// later ones critical.
#pragma once

#include "game/vehicle/bullets/tank_bullet.h"
#include "game/vehicle/bullets/zigzag_jumps.h"

namespace ZD {

class ZigzagBullet : public TankBullet {
 public:
  void SetStats(const ZigzagStats& stats) { jumps.SetStats(stats); }
  void CanCritDamage_AllJump(bool on) { spark.canCritDamageAllJump = on; }

  void HitUnit(const engine::Collider& struck) override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override { jumps.Update(); }
  void OnEnter(engine::Collider& other) override;
  void OnDisabled() override;

 protected:
  void AfterTarget() override;
  bool IsCritical() override;
  void Execute_ShockStrike(GameUnit& unit, const BulletStats& stats) override;

 private:
  ZigzagJumps jumps{*this, ZigzagJumps::EOrder::NearestGroupFirst, 1};
  struct Spark {
    engine::Vec2 impact;
    bool isFirstBullet = false;  // it has made its first hit on an enemy
    bool canCritDamageAllJump = false, allJumpCritDamage = false;
  };
  Spark spark;
};

}  // namespace ZD
