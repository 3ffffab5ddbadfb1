// Free spots around a target, for shells that fall side by side: cells of a square grid whose middle nothing covers.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/core/math.h"

namespace ZD::Helper {

// The middle of any cell, a free one if 21 draws find one.
engine::Vec3 RandomCell(float radius, float cellSize, engine::LayerMask layersIgnor, const engine::Vec3& targetPos);

// Up to `numWant` free cells in any order, without the target's own.
std::vector<engine::Vec3> RandomNCell(float radius, float cellSize, engine::LayerMask layersIgnor,
                                      const engine::Vec3& targetPos, int numWant);

}  // namespace ZD::Helper
