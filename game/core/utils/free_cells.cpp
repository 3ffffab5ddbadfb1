/*
 * Lays a square grid around the target and asks physics whether a collider of the given layers
 * covers a cell's middle. One function draws cells until one is free, the other lists all free
 * ones and picks from them at random.
 */
#include "game/core/utils/free_cells.h"

#include <algorithm>

#include "engine/physics/query.h"
#include "engine/time/random.h"

namespace ZD::Helper {

using engine::LayerMask;
using engine::Vec3;

static int Reach(float radius, float cellSize) { return cellSize > 0 ? static_cast<int>(radius / cellSize) : 0; }

Vec3 RandomCell(float radius, float cellSize, LayerMask layersIgnor, const Vec3& targetPos) {
  const int reach = Reach(radius, cellSize);
  Vec3 cell;
  // The bound keeps a crowded place from looping for ever; after 21 covered draws the last one is
  // returned, covered as it is.
  for (int tries = 0; tries < 21; ++tries) {
    int i = engine::RandomInt(-reach, reach + 1), j = engine::RandomInt(-reach, reach + 1);
    cell = targetPos + Vec3(i * cellSize, j * cellSize);
    if (!engine::AtPoint(cell, layersIgnor)) break;
  }
  return cell;
}

std::vector<Vec3> RandomNCell(float radius, float cellSize, LayerMask layersIgnor, const Vec3& targetPos, int numWant) {
  const int reach = Reach(radius, cellSize);
  std::vector<Vec3> free;
  for (int i = -reach; i <= reach; ++i)
    for (int j = -reach; j <= reach; ++j) {
      Vec3 cell = targetPos + Vec3(i * cellSize, j * cellSize);
      if ((i || j) && !engine::AtPoint(cell, layersIgnor)) free.push_back(cell);
    }
  engine::RandomShuffle(free);
  // Cutting after the shuffle makes the choice random; a negative numWant gives an empty list.
  free.resize(std::min<size_t>(std::max(numWant, 0), free.size()));
  return free;
}

}  // namespace ZD::Helper
