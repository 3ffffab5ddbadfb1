// Pictures that blink to warn: the edges of the screen while the vehicle is hit.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class Image;
}

namespace ZD {

class WarningHandle : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Image>> lstImages;

  // Fades in and out in turn, so many times; -1 until it is stopped. One that blinks already goes on, stronger if this
  // is: 1 is the whole picture.
  void Show(int loop, float strength = 1);
  void Stop();
  void Hide();

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
