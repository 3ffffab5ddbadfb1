/*
 * Turns stored points into places in the world, reading the owner's position at each call.
 */
#include "game/enemy/ai/skills/runs/path_to_move.h"

#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<PathToMove> registered;

void PathToMove::Fields(engine::FieldList& f) {
  f("Owner", Owner)("PatrolPath", PatrolPath)("relativeOwner", relativeOwner);
}

// Throws for an idx past the end. The point (1, 0) with the owner at (5, 2) gives (6, 2); the
// owner's rotation plays no part.
engine::Vec3 PathToMove::GetPathAt(size_t idx) const {
  return PatrolPath.at(idx) + (relativeOwner ? (Owner ? *Owner : object).transform.Position() : engine::Vec3());
}

std::vector<engine::Vec3> PathToMove::GetPathAll() const {
  std::vector<engine::Vec3> points;
  for (size_t i = 0; i < PatrolPath.size(); ++i) points.push_back(GetPathAt(i));
  return points;
}

}  // namespace ZD
