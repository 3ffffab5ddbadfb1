// Where the window stands, from one run to the next.
#pragma once

#include <SDL.h>

namespace engine {

struct WindowPlace {
  SDL_Rect window;       // while it fills no screen
  bool isWhole = false;  // it fills the whole screen
  bool isMaximized = false;

  // As it was left, if a display still shows its upper edge; else in the middle, and as high as the screen allows.
  static WindowPlace Kept();
  void Keep() const;
};

}  // namespace engine
