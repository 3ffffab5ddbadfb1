// The window and what draws into it. Without one (tests, tools on a server) the game runs the same, unseen.
#pragma once

#include <memory>
#include <string>

#include "engine/core/math.h"
#include "engine/render/png.h"

union SDL_Event;

namespace engine {

class World;

struct WindowSettings {
  std::string title;
  int width = 720, height = 1280;  // of an offscreen one; others come back as they were left
  bool offscreen = false;          // no display needed; the pixels can be saved
  bool fullscreen = false;
  std::string icon = {};  // a picture, as in "icon_0"
};

// In a window of its own, for who sees no terminal.
void ShowTrouble(const std::string& title, const std::string& text);

class Window {
 public:
  explicit Window(const WindowSettings& settings);  // throws when there is no way to draw
  ~Window();
  static Window* Current();  // none without a window

  // Follows size changes, and fills the screen or not at F11 and Alt+Enter. The application hands on every event; true
  // when it was for the window alone.
  bool Handle(const SDL_Event& event);
  // Pointer events count in points, which on a high-resolution display are several pixels.
  Vec2 ToPixels(Vec2 points) const;

  void Raise();  // above the others, also when it was minimised

  // Draws the running world and shows it.
  void Draw(World& world);
  // What was last drawn, opaque.
  Pixels Screenshot();
  bool SaveScreenshot(const std::string& file) { return SavePng(Screenshot(), file); }

 private:
  struct Inside;
  std::unique_ptr<Inside> inside;
};

}  // namespace engine
