// A path that is laid out on a template, around this object, and goes along to wherever the object stands.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace ZD {

class EditorPointSetup : public engine::Component {
 public:
  std::vector<engine::Vec3> GetPath() const;                           // in the world
  std::vector<engine::Vec3> GetPath(const engine::Vec3& start) const;  // in place of the first point
  void SetupPath(std::vector<engine::Vec3> offsets) { PathEditor = std::move(offsets); }

  void Fields(engine::FieldList& f) override;

 private:
  std::vector<engine::Vec3> PathEditor;
};

}  // namespace ZD
