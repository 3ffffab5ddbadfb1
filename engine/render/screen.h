// The pixels that the game draws into, with or without a window, and the part of them that it fills.
#pragma once

#include "engine/core/event.h"
#include "engine/core/math.h"

namespace engine {

// 720 x 1280 units always fit: a taller screen shows more, a wider one gets dark sides.
inline constexpr Vec2 DESIGN_SIZE{720, 1280};
inline constexpr float UNITS_PER_WORLD_UNIT = 100;

class Screen {
 public:
  static Screen& Current();

  Vec2 Size() const { return size; }  // pixels
  void SetSize(Vec2 pixels);
  Event<> Resized;

  // The filled part in pixels, y downward from the upper left corner.
  Box View() const;
  float Aspect() const;         // its width by its height
  float PixelsPerUnit() const;  // of the design
  Vec2 UnitsSize() const;       // what a canvas covers: 720 x 1280 or taller
  // Notches and round corners, in pixels from the sides: nothing that must be seen or reached stands there.
  const Margins& Notches() const { return notches; }
  void SetNotches(const Margins& pixels) { notches = pixels; }

 private:
  Vec2 size = DESIGN_SIZE;
  Margins notches;
};

}  // namespace engine
