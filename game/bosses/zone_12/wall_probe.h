#pragma once

#include "engine/core/component.h"
#include "engine/core/layers.h"
#include "engine/core/object.h"

namespace ZD {

// A point of a car that feels for walls.
struct WallProbe {
  engine::LayerMask LayerCheckCollision;
  float RadiusCheckLayer = 0.2f;
  engine::Vec3 OffsetCheck;

  bool Touches(const engine::Object& car) const;
  void Fields(engine::FieldList& f);
};

}  // namespace ZD
