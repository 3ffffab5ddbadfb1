// What stops shots and vehicles alike.
#pragma once

#include "engine/core/layers.h"
#include "game/core/utils/constant.h"

namespace ZD {

inline engine::LayerMask Walls() {
  static const engine::LayerMask walls{Constant::LAYER_OBSTACLE, Constant::LAYER_OBSTACLE_GROUND};
  return walls;
}

}  // namespace ZD
