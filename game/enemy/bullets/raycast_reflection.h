// Looks toward a mark, and says where something that flies so would bounce to. It draws that if it has a line.
#pragma once

#include "engine/core/layers.h"
#include "engine/core/object.h"

namespace engine {
class LineRenderer;
}

namespace ZD {

class RaycastReflection : public engine::Component {
 public:
  engine::Ref<engine::Object> target;
  engine::LayerMask layer;
  int nReflections = 2;      // all at the first wall, so that an odd number leads on through it
  engine::Vec2 inDirection;  // after the last of them
  bool checkPlayed = false;  // it has bounced: the direction stays

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { checkPlayed = false; }
  void OnFrame() override;

 private:
  void Reflect();

  engine::Ref<engine::LineRenderer> lineRenderer;
  struct Ray {
    engine::Vec2 origin, direction;
  } ray;
};

}  // namespace ZD
