/*
 * Draws small worlds into an offscreen window and checks single pixels of the result. Each test
 * fills the world, calls Draw() and takes a screenshot into the shared shot, from which ColorAt()
 * reads at places given in world units. Other tests count the atlas pages after drawing, to see
 * that pictures don't pile up.
 */
#include "engine/render/window.h"

#include <SDL_video.h>
#include <gtest/gtest.h>

#include "engine/anim/skeleton.h"
#include "engine/core/object.h"
#include "engine/core/world.h"
#include "engine/render/camera.h"
#include "engine/render/sprite.h"
#include "engine/render/tiles.h"

namespace engine {
namespace {

// Red is the lowest byte and alpha the highest.
constexpr uint32_t RED = 0xff0000ff, BLUE = 0xffff0000, WHITE = 0xffffffff;

class WindowTest : public testing::Test {
 protected:
  WindowTest() {
    SDL_GL_LoadLibrary(nullptr);  // stays loaded, so that its leaks have a name
  }
  // Of one colour, with another one in the upper left corner.
  static Asset<Picture> Square(const std::string& color, const std::string& corner) {
    return Asset<Picture>(Picture::FromBytes("<svg viewBox='0 0 200 200'><path fill='" + color +
                                             "' d='M0 0h200v200H0z'/><path fill='" + corner +
                                             "' d='M0 0h99v99H0z'/></svg>"));
  }
  // The picture of 200 by 200 comes out 2 units wide, so a sprite at -2 covers -3 to -1.
  SpriteRenderer& Add(const char* color, Vec2 at, int order = 0) {
    auto& sprite = world.Create("Sprite", nullptr, at).Add<SpriteRenderer>();
    sprite.picture = Square(color, color);
    sprite.sorting.order = order;
    return sprite;
  }
  // Reads the last screenshot, so a test must draw and take one first.
  uint32_t ColorAt(Vec2 at) {
    Vec2 pixel = WorldToPixels(nullptr)(at);
    return shot.At(int(pixel.x), int(pixel.y));
  }

  // Made before the world and so destroyed after it.
  Window window{{"test", 720, 1280, true}};
  World world;
  Pixels shot;
};

TEST_F(WindowTest, DrawsInOrderAndWithLooks) {
  // Made first but with the higher order, so it must win at -1.5, where both sprites lie.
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
  // The sprite reaches from -1 to 1 here, so both this place and the one at 0.7 would be red
  // without the mask.
  EXPECT_EQ(ColorAt({0.3f, 4}), RED);
  EXPECT_NE(ColorAt({0.7f, 4}), RED) << "beyond the mask";
}

TEST_F(WindowTest, ShowsWhatReachesIntoViewFromBeyond) {
  // Five times as wide and mirrored, it covers -11 to -1, though its middle is far to the left.
  Add("#f00", {-6, 4}).transform.SetLocalScale({-5, 1, 1});
  Add("#00f", {0, -12}).SetSize({1, 12});
  SpriteRenderer& turned = Add("#f00", {9, 0});
  turned.SetSize({1, 12});
  // The long side now lies flat and reaches from 3 to 15.
  turned.transform.SetAngle(90);
  window.Draw(world);
  shot = window.Screenshot();
  EXPECT_EQ(ColorAt({-1.5f, 4}), RED);
  EXPECT_EQ(ColorAt({0, -6.2f}), BLUE);
  EXPECT_EQ(ColorAt({3.3f, 0}), RED);
}

TEST_F(WindowTest, AFigureKeepsItsOwnPicturesForOneLife) {
  struct Pool : PoolHome {
    void GiveBack(Object& object) override { object.GiveToPool(); }
  } pool;
  // Nothing else in this world is red, so red can only come from the picture set on the slot.
  const Asset<SkeletonData> data(std::make_shared<SkeletonData>("bones\n  hip\nslots\n  gun hip none\n", "test"));
  Object& original = world.Create("Car");
  original.Add<Skeleton>().Use(data);
  original.SetActive(false);
  Object& car = world.Copy(original);
  // Draws anew at each call, since the last shot knows nothing of later changes.
  const auto seen = [&] {
    window.Draw(world);
    shot = window.Screenshot();
    return ColorAt({0.5f, 0.5f});
  };
  car.TakeFromPool(pool, original, {}, 0);
  car.Need<Skeleton>().SetPicture("gun", Square("#f00", "#f00"));
  EXPECT_EQ(seen(), RED);
  // Switching off and on is still the same life, so the picture must stay. Only the way through
  // the pool ends it.
  car.SetActive(false);
  car.SetActive(true);
  EXPECT_EQ(seen(), RED);
  car.GiveToPool();
  car.TakeFromPool(pool, original, {}, 0);
  EXPECT_NE(seen(), RED);
}

TEST_F(WindowTest, PicturesOfPastBattlesTakeNoRoom) {
  for (int battle = 0; battle < 30; ++battle) {
    // Gone at the end of each round. Over 30 rounds 120 pictures are made, but no more than 4 are
    // held at once.
    std::vector<Asset<Picture>> pictures;
    for (int i = 0; i < 4; ++i) {
      pictures.emplace_back(Picture::FromBytes("<svg viewBox='0 0 600 600'><path d='M0 0h9v9z'/></svg>"));
      pictures.back()->Find();
    }
    window.Draw(world);
    EXPECT_LE(Atlas::Current().PageCount(), 2);
  }
}

TEST_F(WindowTest, OnlyWhatIsShownTakesRoom) {
  Add("#f00", {0, 0});
  // Holds all pictures to the end, so the page count can't stay low merely because they were
  // released.
  std::vector<Asset<Picture>> loaded;  // as by templates
  for (int i = 0; i < 100; ++i) {
    loaded.emplace_back(Picture::FromBytes("<svg viewBox='0 0 600 600'><path d='M0 0h9v9z'/></svg>"));
    loaded.back()->Find();
    window.Draw(world);
    ASSERT_LE(Atlas::Current().PageCount(), 5);
  }
  // The one sprite in view must have kept its picture through all 100 rounds.
  shot = window.Screenshot();
  EXPECT_EQ(ColorAt({0.3f, 0}), RED);
}

TEST_F(WindowTest, TilesTurnTheirEdgesToWhereTheyEnd) {
  auto& tiles = world.Create("Ground", nullptr, {-3, -3}).Add<TileMap>();
  tiles.cellSize = 2;
  // The last row is the lowest: it covers y from -3 to -1, and column 1 covers x from -1 to 1.
  tiles.rows = {"gggg", "grrg", "grgg"};  // an L, which goes on beyond the map
  TileKind& road = tiles.kinds["r"];
  road.pictures = {Square("#00f", "#00f")};
  road.edge = Square("#fff", "#fff");
  // The red corner is drawn at the upper left, so red at any other corner of a cell shows that the
  // picture was turned.
  road.corner = road.inner = Square("#00f", "#f00");
  road.square = true;
  window.Draw(world);
  shot = window.Screenshot();
  const std::pair<Vec2, uint32_t> CASES[] = {
      {{-0.9f, 0.9f}, RED},  {{2.9f, 0.9f}, RED},     {{2.9f, -0.9f}, RED},  // its ends
      {{0.2f, -0.2f}, BLUE}, {{0.9f, -0.9f}, RED},                           // the inside of the bend
      {{-0.2f, 0.2f}, BLUE}, {{-0.5f, -0.5f}, WHITE}, {{-0.5f, -2.5f}, WHITE},
  };
  for (auto [at, color] : CASES) EXPECT_EQ(ColorAt(at), color) << at.x << ", " << at.y;
  EXPECT_EQ(tiles.CellAt({-0.5f, -2.5f}).column, 1);
  EXPECT_EQ(tiles.TileAt(1, 0), 'r');
}

TEST_F(WindowTest, StepsOfTheGroundAreSlantsButNotThoseOfHouses) {
  for (const bool isHouse : {false, true}) {
    Object& ground = world.Create("Ground", nullptr, {-3, -3});
    auto& tiles = ground.Add<TileMap>();
    tiles.cellSize = 1;
    tiles.rows = {"gggggw", "ggggww", "gggwww", "ggwwww", "gwwwww", "wwwwww"};
    tiles.kinds["g"].pictures = {Square("#f00", "#f00")};
    TileKind& water = tiles.kinds["w"];
    water.pictures = {Square("#00f", "#00f")};
    water.edge = water.corner = water.inner = water.pictures[0];
    water.below = "g";
    water.square = isHouse;
    window.Draw(world);
    shot = window.Screenshot();
    int steps = 0;
    // The border climbs between the lines y = x and y = x + 1, so a slant runs along y = x + 0.5.
    // Probes 0.3 above and below it find plain red and plain blue. A square step puts water at
    // (0.1, 0.9), where red is expected, and is counted.
    for (float x = -1.5f; x < 1.5f; x += 0.05f) {
      steps += ColorAt({x, x + 0.8f}) != RED;
      steps += ColorAt({x, x + 0.2f}) != BLUE;
    }
    EXPECT_EQ(steps > 0, isHouse);
    // The next round lays its ground at the same place.
    ground.Destroy();
  }
}

}  // namespace
}  // namespace engine
