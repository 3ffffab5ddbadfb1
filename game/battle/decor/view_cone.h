// A field of view along an object's +x axis: who is in it, and its picture, which ends at what stands in the way.
#pragma once

#include "engine/core/layers.h"
#include "engine/core/object.h"

namespace ZD {

class CheckAimForward : public engine::Component {
 public:
  float ViewRadius = 5, ViewAngle = 120;  // the whole opening
  engine::LayerMask obstacleMask;
  std::vector<engine::Ref<engine::Object>> visiblePlayer;  // all that it sees

  void FindVisiblePlayer();
  engine::Vec2 DirFromAngle(float degrees, bool isGlobal) const;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override { FindVisiblePlayer(); }
};

class FOWMesh : public engine::Component {
 public:
  engine::Ref<CheckAimForward> fow;
  float meshRes = 1;  // rays a degree

  void MakeMesh();

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override { MakeMesh(); }
};

// For trying a cone out: it looks at the pointer.
class RotateForMouse : public engine::Component {
 public:
  void OnFrame() override;
};

}  // namespace ZD
