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

  // Fades in and out in turn, so many times; -1 until it is stopped. One that blinks already goes on.
  void Show(int loop);
  void Stop();
  void Hide();

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
