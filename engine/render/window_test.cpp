#include "engine/render/window.h"

#include <SDL_video.h>
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/render/camera.h"
#include "engine/render/sprite.h"

namespace engine {
namespace {

constexpr uint32_t RED = 0xff0000ff, BLUE = 0xffff0000, WHITE = 0xffffffff;

class WindowTest : public testing::Test {
 protected:
  WindowTest() {
    SDL_GL_LoadLibrary(nullptr);  // stays loaded, so that its leaks have a name
  }
  SpriteRenderer& Add(const char* color, Vec2 at, int order = 0) {
    auto& sprite = world.Create("Sprite", nullptr, at).Add<SpriteRenderer>();
    sprite.picture = Asset<Picture>(
        Picture::FromBytes("<svg viewBox='0 0 200 200'><path fill='" + std::string(color) + "' d='M0 0h200v200H0z'/></svg>"));
    sprite.sorting.order = order;
    return sprite;
  }
  uint32_t ColorAt(Vec2 at) {
    Vec2 pixel = WorldToPixels(nullptr)(at);
    return shot.At(int(pixel.x), int(pixel.y));
  }

  Window window{{"test", 720, 1280, true}};
  World world;
  Pixels shot;
};

TEST_F(WindowTest, DrawsInOrderAndWithLooks) {
  Add("#f00", {-2, 0}, 1);
  Add("#00f", {-1, 0});
  SpriteRenderer& hit = Add("#f00", {2, 0});
  hit.cover.a = 1;
  SpriteRenderer& masked = Add("#f00", {0, 4});
  masked.masked = EMasked::Inside;
  world.Create("Mask", nullptr, {0, 4}).Add<SpriteMask>();
  window.Draw(world);
  shot = window.Screenshot();
  EXPECT_EQ(ColorAt({-1.5f, 0}), RED);
  EXPECT_EQ(ColorAt({-0.5f, 0}), BLUE);
  EXPECT_EQ(ColorAt({2, 0}), WHITE) << "a hit flashes";
  EXPECT_EQ(ColorAt({0.3f, 4}), RED);
  EXPECT_NE(ColorAt({0.7f, 4}), RED) << "beyond the mask";
}

}  // namespace
}  // namespace engine
