// Sends burning soldiers running out of something that has fallen, to places in a box.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace ZD {

class FxSoldierBurn;

class RegionEnemyDie : public engine::Component {
 public:
  engine::Ref<FxSoldierBurn> fxEnemyDie;
  float Width = 1, Height = 1;
  engine::Vec2 Offset;  // of the box's middle
  int min = 2, max = 4;
  float MinSpeed = 0.5f, MaxSpeed = 1;

  void SpawnEnemyDie();

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
