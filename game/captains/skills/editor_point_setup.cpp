/*
 * Turns stored offsets into world points by adding the object's present position, so a path is
 * only right for the moment it is asked for.
 */
#include "game/captains/skills/editor_point_setup.h"

#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<EditorPointSetup> registered;

void EditorPointSetup::Fields(engine::FieldList& f) { f("PathEditor", PathEditor); }

std::vector<engine::Vec3> EditorPointSetup::GetPath() const {
  std::vector<engine::Vec3> path;
  for (const engine::Vec3& offset : PathEditor) path.push_back(offset + transform.Position());
  return path;
}

std::vector<engine::Vec3> EditorPointSetup::GetPath(const engine::Vec3& start) const {
  std::vector<engine::Vec3> path = GetPath();
  // Replaces the first point and leaves the rest. An empty path makes at() throw.
  path.at(0) = start;
  return path;
}

}  // namespace ZD
