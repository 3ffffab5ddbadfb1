// Things that block the way and can go: enemies find the new way once they are told.
#pragma once

#include "engine/core/math.h"

namespace ZD {

// Something in this box came, went or moved. Nothing happens outside of battles.
void UpdatePaths(const engine::Box& area);

}  // namespace ZD
