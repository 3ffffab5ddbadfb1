#pragma once

#include "engine/core/object.h"

namespace ZD {

class GameUnit;
class LightningFXRaylight;

// A stroke of lightning that hurts where it ends.
struct Bolts {
  engine::Ref<LightningFXRaylight> lightningFx;
  float lightningAliveTime = 0;
  float hitRadius = 0;
  engine::Ref<engine::Object> hitFx;
  float scaleFx = 1;

  void Shot(engine::Vec2 from, engine::Vec2 to, float damage, GameUnit* source) const;
  void Fields(engine::FieldList& f);
};

}  // namespace ZD
