// What a weapon says of the patches of burning ground that it leaves.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace ZD {

class AOEEffectBoss4;

struct GroundFire {
  float FireLifeTime = 5, FireHitInterval = 1;
  float CellSize = 0.5f, RadiusFire = 1.5f;
  float MinSize = 1, MaxSize = 1.2f;  // of its flames

  void Light(const engine::Ref<AOEEffectBoss4>& original, engine::Vec2 place, float damage) const;  // none without one
  void Fields(engine::FieldList& f);
  void BulletFields(engine::FieldList& f);  // as bullets name them
};

}  // namespace ZD
