// A sprite behind a screen, which tells how large it must be to span the camera's width.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace ZD {

class BackgroundItem : public engine::Component {
 public:
  float AdjustLocalScale() const;  // it isn't applied
  float Length() const { return size.y; }

  void OnCreated() override;

 private:
  engine::Vec2 size;  // in the world
};

}  // namespace ZD
