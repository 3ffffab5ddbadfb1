// A circle on the ground that shows how far something reaches.
#pragma once

#include "engine/core/component.h"

namespace engine {
class LineRenderer;
}

namespace ZD {

class RangeCircle : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  void CreatePoints(float radius);

 private:
  engine::Ref<engine::LineRenderer> line;  // on its own object unless said
  int segments = 50;
};

// From where pickups fly to the vehicle. It shows once it is told to.
class SuckRangeTank : public RangeCircle {
 public:
  void Init();
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
