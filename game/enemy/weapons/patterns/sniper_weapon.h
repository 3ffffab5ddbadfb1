// A single shot that a line of light announces, from the gun to the target.
#pragma once

#include "game/enemy/weapons/patterns/single_shot_weapon.h"

namespace engine {
class LineRenderer;
}

namespace ZD {

class SniperWeapon : public SingleShotWeapon {
 public:
  engine::Ref<engine::Object> StarTransform;  // where the line begins
  engine::Ref<engine::LineRenderer> LaserRenderer;

  void AttackWarning(bool show) override;

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 private:
  void Aim();
};

}  // namespace ZD
