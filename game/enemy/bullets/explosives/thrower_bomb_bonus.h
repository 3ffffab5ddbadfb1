// Lets a bullet scatter bomblets onto free places around it: for one of its events.
#pragma once

#include "engine/core/component.h"
#include "engine/core/layers.h"
#include "engine/time/curve.h"

namespace ZD {

class Bullet;

class ThrowerBombBonus : public engine::Component {
 public:
  engine::Ref<Bullet> onwer;  // the carrier
  engine::Ref<Bullet> prefabBullet;
  int bulletNum = 4;
  float ratioDamage = 1;  // of the carrier's, for each
  float radiusMax = 4, cellSize = 1;
  engine::LayerMask LayersIgnor;  // no bomblet lands on these
  float speedThrow = 2;
  float powerUnit = 0.3f;  // height for each unit of the way
  engine::Curve animationCurve;

  void ThrowerBomb();

  void Fields(engine::FieldList& f) override;

 private:
  void Throw(const engine::Vec3& landing, float way) const;
};

}  // namespace ZD
