// A ring that closes as something goes on: the filled sprite or image on its object.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class CircleLoadingController : public engine::Component {
 public:
  void SetArc(float degrees);  // 0 to 360
  float Arc() const { return arc; }

 private:
  float arc = 0;
};

}  // namespace ZD
