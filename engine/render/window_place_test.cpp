/*
 * Checks the kept place of the window against a display and a data folder of the test's own. It
 * covers a first run with nothing kept, a place that comes back as it was, and one that no display
 * shows.
 */
#include "engine/render/window_place.h"

#include <gtest/gtest.h>

#include "engine/render/screen.h"
#include "engine/render/window.h"
#include "engine/store/test_folder.h"

namespace engine {
namespace {

TEST(WindowPlace, ComesBackWhereADisplayShowsIt) {
  const TestDataFolder data;
  const Window window({.title = "Test", .width = 72, .height = 128, .offscreen = true});  // brings a display
  SDL_GL_LoadLibrary(nullptr);  // stays loaded, so that its leaks have a name
  SDL_Rect room;
  SDL_GetDisplayUsableBounds(0, &room);
  const WindowPlace first = WindowPlace::Kept();
  EXPECT_NEAR(first.window.h, room.h, 60) << "as high as it allows";
  // Both sides were cut to whole pixels, hence the 1.
  EXPECT_NEAR(first.window.w, first.window.h * DESIGN_SIZE.x / DESIGN_SIZE.y, 1);

  WindowPlace{{100, 50, 400, 700}, true}.Keep();
  const WindowPlace second = WindowPlace::Kept();
  EXPECT_TRUE(second.isWhole);
  EXPECT_EQ(second.window.x, 100);
  EXPECT_EQ(second.window.h, 700);

  // Read back well, but its grip at 90200 is on no display.
  WindowPlace{{90000, 50, 400, 700}}.Keep();
  EXPECT_EQ(WindowPlace::Kept().window.h, first.window.h) << "that display is gone";
  Screen::Current().SetSize(DESIGN_SIZE);
}

}  // namespace
}  // namespace engine
