/*
 * Keeps the window's place between runs as one line of six numbers in the data folder. Keep()
 * writes them and Kept() reads them back, so both must use the same order. A place that can't be
 * read, is too small or can't be reached gives way to a centred one.
 */
#include "engine/render/window_place.h"

#include <algorithm>
#include <fstream>

#include "engine/render/screen.h"
#include "engine/store/folder.h"

namespace engine {
namespace {

constexpr int TITLE_BAR = 60, SMALLEST = 100;

std::string File() { return DataFolder().empty() ? "" : DataFolder() + "/window"; }

bool IsReachable(const SDL_Rect& window) {
  // The middle of the upper edge has to lie on a display: at x 90000 and 400 wide that is 90200.
  const SDL_Point grip{window.x + window.w / 2, window.y};
  for (int display = 0; display < SDL_GetNumVideoDisplays(); ++display) {
    SDL_Rect room;
    if (!SDL_GetDisplayUsableBounds(display, &room) && SDL_PointInRect(&grip, &room)) return true;
  }
  return false;
}

SDL_Rect Highest() {
  SDL_Rect room;
  // Nonzero is a failure. This room then makes the scale below 1.
  if (SDL_GetDisplayUsableBounds(0, &room)) room = {0, 0, int(DESIGN_SIZE.x), int(DESIGN_SIZE.y) + TITLE_BAR};
  const float scale = std::min(room.w / DESIGN_SIZE.x, (room.h - TITLE_BAR) / DESIGN_SIZE.y);
  return {SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(DESIGN_SIZE.x * scale), int(DESIGN_SIZE.y * scale)};
}

}  // namespace

WindowPlace WindowPlace::Kept() {
  WindowPlace kept;
  SDL_Rect& window = kept.window;
  std::ifstream file(File());
  const bool isRead(file >> window.x >> window.y >> window.w >> window.h >> kept.isWhole >> kept.isMaximized);
  // The two flags stay as read when only the place is unfit.
  if (!isRead || window.w < SMALLEST || window.h < SMALLEST || !IsReachable(window)) window = Highest();
  return kept;
}

void WindowPlace::Keep() const {
  if (File().empty()) return;
  std::ofstream(File()) << window.x << ' ' << window.y << ' ' << window.w << ' ' << window.h << ' ' << isWhole << ' '
                        << isMaximized << '\n';
}

}  // namespace engine
