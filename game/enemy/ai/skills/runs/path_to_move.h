// Points for somebody to drive through.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace ZD {

class PathToMove : public engine::Component {
 public:
  engine::Ref<engine::Object> Owner;  // its own object unless said
  std::vector<engine::Vec3> PatrolPath;
  bool relativeOwner = true;  // around where the owner is now; else in the world

  engine::Vec3 GetPathAt(size_t idx) const;
  std::vector<engine::Vec3> GetPathAll() const;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
