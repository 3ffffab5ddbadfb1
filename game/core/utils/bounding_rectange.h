// A rectangle around its object.
#pragma once

#include "engine/core/component.h"
#include "engine/core/transform.h"

namespace ZD {

class BoundingRectange : public engine::Component {
 public:
  float width = 0, height = 0;  // in world units

  engine::Vec3 TopLeftCorner() const { return Corner(-1, 1); }
  engine::Vec3 TopRightCorner() const { return Corner(1, 1); }
  engine::Vec3 BottomLeftCorner() const { return Corner(-1, -1); }
  engine::Vec3 BottomRightCorner() const { return Corner(1, -1); }

  void Fields(engine::FieldList& f) override;

 private:
  // Takes x and y as signs, -1 or 1, and goes half a side that way: width 4 and height 2 around
  // (1, 1, 5) put the top left at (-1, 2, 1). Depth is 1 whatever the object's own.
  engine::Vec3 Corner(float x, float y) const {
    return {transform.Position() + engine::Vec2{x * width, y * height} / 2, 1};
  }
};

}  // namespace ZD
