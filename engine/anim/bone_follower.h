// Keeps its object on a bone of a skeleton.
#pragma once

#include <string>

#include "engine/core/component.h"

namespace engine {

class Skeleton;

class BoneFollower : public Component {
 public:
  Ref<Skeleton> skeleton;  // none: the nearest one above
  std::string bone;
  bool turns = true;

  void Fields(FieldList& f) override;
  void OnLateFrame() override;
};

}  // namespace engine
