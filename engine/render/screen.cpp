/*
 * Keeps the pixel size of the drawing area and derives from it the centred column that the game
 * fills; scale and unit sizes follow from that column.
 */
#include "engine/render/screen.h"

#include <algorithm>

namespace engine {

Screen& Screen::Current() {
  static Screen screen;
  return screen;
}

void Screen::SetSize(Vec2 pixels) {
  if (pixels == size || pixels.x < 1 || pixels.y < 1) return;
  size = pixels;
  Resized.Raise();
}

Box Screen::View() const {
  // 1920 x 1080 pixels give a column 607.5 wide, with 656.25 left over on each side.
  float width = std::min(size.x, size.y * DESIGN_SIZE.x / DESIGN_SIZE.y);
  float left = (size.x - width) / 2;
  return {{left, 0}, {left + width, size.y}};
}

float Screen::Aspect() const { return View().Size().x / size.y; }
float Screen::PixelsPerUnit() const { return View().Size().x / DESIGN_SIZE.x; }
Vec2 Screen::UnitsSize() const { return View().Size() / PixelsPerUnit(); }

}  // namespace engine
