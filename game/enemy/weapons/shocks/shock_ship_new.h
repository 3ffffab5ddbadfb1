// Throws four nodes of a net, one into each quarter around a place at or beyond its target.
#pragma once

#include <array>

#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class ShockShipNew : public GunWeapon {
 public:
  float offsetX = 0, offsetY = 0;                    // half the net's size
  int QuantityPeak = 3;                              // steps of its grid from the middle to a side; at least 2
  float OffsetPlayer = 0.2f;                         // the gap around its middle, as a share of those
  float OffSetToShot = 1;                            // how far beyond the target, as a share of the way there
  std::vector<engine::Ref<engine::Object>> posShot;  // where the nodes start
  float powerUnit = 0.3f;                            // a throw's height for each unit of its length
  engine::Curve animationCurve;
  engine::Ref<engine::Animator> aniAlert;     // "Alert"
  float WaitAnimToShot = 1, WaitDelay = 1;    // seconds that it shows before the throw, and after
  engine::Ref<engine::Object> fxWaterFollow;  // stays with it
  engine::Event<> OnCompleteThrow;            // as each node lands

  using Weapon::Shot;
  void Shot() override { Run(Throw()); }
  engine::Vec2 Peak(int i, int j) const;  // of the grid, from its middle

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Throw();
  std::array<engine::Vec2, 4> Get4Peak() const;
  void ShotToPos(engine::Vec2 targetToTakeNet);

  engine::LifeRef<engine::Object> wake;
};

}  // namespace ZD
