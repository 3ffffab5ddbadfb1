#include "engine/render/window.h"

#include <SDL_video.h>
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/render/sprite.h"

namespace engine {
namespace {

TEST(Window, Draws) {
  Window window({"test", 720, 1280, true});
  SDL_GL_LoadLibrary(nullptr);  // stays loaded, so that its leaks have a name
  World world;
  Object& object = world.Create("a", nullptr, {1, 2});
  auto& sprite = object.Add<SpriteRenderer>();
  sprite.picture = Asset<Picture>(Picture::FromBytes(
      "<svg viewBox='0 0 200 100'><path fill='#f40' stroke='#123' stroke-width='8' d='M10 10h180v80H10z'/></svg>"));
  window.Draw(world);
  EXPECT_TRUE(window.SaveScreenshot("/tmp/a.png"));
}

}  // namespace
}  // namespace engine
