#include "game/units/set_pieces/path_blocks.h"

#include "engine/ai/path_grid.h"
#include "engine/core/world.h"

namespace ZD {

void UpdatePaths(const engine::Box& area) {
  auto& grid = engine::World::Current().Part<engine::PathGrid>();
  if (grid.Exists()) grid.Update(area);
}

}  // namespace ZD
