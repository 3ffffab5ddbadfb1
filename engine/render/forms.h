// How pictures can be shown, in the world and in the interface.
#pragma once

#include <cstdint>

namespace engine {

// Copies of a picture: as drawn, without colours (closed, disabled), all white (hit).
enum class ELook : uint8_t { Normal, Grey, White };

enum class EForm : uint8_t {
  Plain,   // stretched to the size
  Sliced,  // corners keep their size; the picture says where they end
  Tiled,   // repeated
  Filled   // the part that `fill` and `from` say
};

// Where the filled part of a picture begins; the last two run around its middle from the top.
enum class EFill : uint8_t { Left, Right, Bottom, Top, Clockwise, CounterClockwise };

}  // namespace engine
