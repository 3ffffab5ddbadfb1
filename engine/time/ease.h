// How a change runs between its start and its end.
#pragma once

#include <cstdint>

namespace engine {

// clang-format off
enum class EEase : uint8_t {
  Linear,
  InSine, OutSine, InOutSine,
  InQuad, OutQuad, InOutQuad,
  InCubic, OutCubic, InOutCubic,
  InQuart, OutQuart, InOutQuart,
  InQuint, OutQuint, InOutQuint,
  InExpo, OutExpo, InOutExpo,
  InCirc, OutCirc, InOutCirc,
  InBack, OutBack, InOutBack,           // goes a little too far
  InElastic, OutElastic, InOutElastic,  // swings
  InBounce, OutBounce, InOutBounce,
  Step                                  // all at once at the end
};
// clang-format on

// The share of the change at a share of the time, both 0 to 1.
float Eased(EEase ease, float share);

}  // namespace engine
