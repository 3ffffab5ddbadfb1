/*
 * Tables of small worked cases check the shape geometry: overlap in both directions, casts,
 * mirrored and flattened shapes, the messages for bad outlines and the cutting of outlines into
 * convex pieces. The helpers above the tests build a shape from an outline, a capsule or another
 * shape, and each test then asks that shape questions whose answers can be worked out by hand.
 * Nothing is shared between tests but the constant outline of a hollow U, so they can run in any
 * order.
 */
#include "engine/physics/shape.h"

#include <gtest/gtest.h>

#include <random>

namespace engine {
namespace {

// Infinity times a direction of 0 is not a number, so the casts without a direction use this
// length on purpose.
constexpr float ENDLESS = std::numeric_limits<float>::infinity();

Shape Polygon(std::vector<Vec2> corners) {
  Shape shape;
  EXPECT_TRUE(AddPolygon(corners, shape));
  return shape;
}
Shape Capsule(Vec2 from, Vec2 to, float rim) { return Shape(Convex{.corners = {from, to}, .count = 2, .rim = rim}); }
Shape Placed(const Shape& shape, Vec2 scale, float angle) {
  Shape placed;
  placed.Place(shape, scale, angle);
  return placed;
}

// A hollow U around (1, 2).
const std::vector<Vec2> HOLLOW{{0, 0}, {3, 0}, {3, 3}, {2, 3}, {2, 1}, {1, 1}, {1, 3}, {0, 3}};

// The places lie just on either side of a touch. The turned box reaches 1.414 along x, its half
// diagonal, and the other box 1, so 2.4 still touches. The circle at (1.8, 2.8) is 0.8 off the
// corner (1, 2) both ways, which is 1.13 and more than its radius of 1.
TEST(Shape, TouchesWhatItOverlaps) {
  Shape circle(MakeCircle({}, 1)), box(MakeBox({}, {2, 4})), capsule = Capsule({0, -1}, {0, 1}, 0.5f);
  Shape turned = Placed(Shape(MakeBox({}, {2, 2})), {1, 1}, 45), hollow = Polygon(HOLLOW);
  struct {
    const char* what;
    // Some rows bind a temporary shape here. It lives as long as the table only because the struct
    // is filled with braces; a constructor would leave the reference dangling.
    const Shape &a, &b;
    Vec2 place;
    bool touches;
  } cases[] = {
      {"circles", circle, circle, {1.9f, 0}, true},
      {"circles apart", circle, circle, {1.5f, 1.5f}, false},
      {"circle at a side", box, circle, {1.9f, 1}, true},
      {"circle off a corner", box, circle, {1.8f, 2.8f}, false},
      {"boxes", box, box, {1.9f, 3.9f}, true},
      {"a turned box reaches farther along its corner", turned, box, {2.4f, 0}, true},
      {"and less beside it", turned, box, {1.9f, 2.9f}, false},
      {"capsule ends are round", box, capsule, {1.4f, 3.4f}, false},
      {"capsule side", box, capsule, {1.4f, 0}, true},
      {"capsules in a line", capsule, capsule, {0, 2.9f}, true},
      {"capsules in a line, apart", capsule, capsule, {0, 3.1f}, false},
      {"the hollow of an outline is free", hollow, Shape(MakeBox({}, {0.8f, 1.5f})), {1.5f, 2}, false},
      {"its arm is not", hollow, Shape(MakeBox({}, {0.8f, 1.5f})), {1.7f, 2}, true},
  };
  for (auto& c : cases) {
    EXPECT_EQ(c.a.Touches(c.b, c.place), c.touches) << c.what;
    // Seen from b, a lies at the opposite place, so the answer must stay the same.
    EXPECT_EQ(c.b.Touches(c.a, -c.place), c.touches) << c.what << ", the other way";
  }
}

TEST(Shape, CastsStopAtTheFirstTouch) {
  Shape box(MakeBox({5, 0}, {2, 2})), capsule = Capsule({5, -1}, {5, 1}, 0.5f);
  struct {
    const char* what;
    const Shape& shape;
    Vec2 origin;
    float radius;
    Vec2 direction;
    float length, distance;  // below 0: no hit
    Vec2 normal;
  } cases[] = {
      {"ray to a side", box, {0, 0.5f}, 0, {1, 0}, ENDLESS, 4, {-1, 0}},
      {"too short", box, {0, 0}, 0, {1, 0}, 3.9f, -1, {}},
      {"away from it", box, {0, 0}, 0, {-1, 0}, 100, -1, {}},
      {"begins inside", box, {5, 0}, 0, {0, 1}, 100, 0, {0, -1}},
      {"circle to a side", box, {0, 0}, 0.5f, {1, 0}, 100, 3.5f, {-1, 0}},
      {"circle to a corner", box, {0, 1.3f}, 0.5f, {1, 0}, 100, 3.6f, {-0.8f, 0.6f}},
      {"circle passes a corner", box, {0, 1.6f}, 0.5f, {1, 0}, 100, -1, {}},
      {"ray to a capsule's end", capsule, {5, 9}, 0, {0, -1}, 100, 7.5f, {0, 1}},
      {"no direction tests the place", box, {5.5f, 0.5f}, 0, {}, ENDLESS, 0, {}},
      {"no direction, beside it", box, {0, 0}, 0, {}, ENDLESS, -1, {}},
  };
  for (auto& c : cases) {
    Touched touched;
    bool hit = c.shape.Cast(c.origin, c.radius, c.direction, c.length, touched);
    EXPECT_EQ(hit, c.distance >= 0) << c.what;
    if (!hit) continue;
    EXPECT_NEAR(touched.distance, c.distance, 1e-4f) << c.what;
    EXPECT_NEAR((touched.normal - c.normal).Length(), 0, 1e-4f) << c.what;
  }
}

// Mirroring turns the order of the corners around, though pieces keep theirs counter-clockwise.
// The mirrored arm spans x from -1 to 0, so -0.5 is inside, while -1.4 lies in the hollow and is
// nearest to -1.
TEST(Shape, NoSizeAndMirrorsAreHarmless) {
  Shape box(MakeBox({1, 0}, {1, 1}));
  EXPECT_TRUE(Placed(box, {0, 1}, 0).IsEmpty()) << "an object growing from nothing";
  Shape mirrored = Placed(Polygon(HOLLOW), {-1, 1}, 0);
  EXPECT_EQ(mirrored.ClosestPoint({-0.5f, 2}), Vec2(-0.5f, 2));
  EXPECT_EQ(mirrored.ClosestPoint({-1.4f, 2}), Vec2(-1, 2));
  EXPECT_EQ(Placed(box, {-1, 1}, 0).ClosestPoint({3, 0}), Vec2(-0.5f, 0));
}

// The crossing outline still has a signed area of 1, so a look at the area alone would let it
// pass.
TEST(Shape, NamesWhatIsWrongWithAnOutline) {
  struct {
    std::vector<Vec2> corners;
    const char* mistake;
  } cases[] = {{{{0, 0}, {1, 1}}, "the outline has no area"},
               {{{0, 0}, {1, 0}, {2, 0}}, "the outline has no area"},
               {{{0, 0}, {2, 2}, {2, 0}, {0, 3}}, "the outline crosses itself"},
               {{{0, 0}, {1, 0}, {NAN, 1}}, "a corner is not finite"}};
  for (auto& c : cases) {
    Shape shape;
    std::string mistake;
    EXPECT_FALSE(AddPolygon(c.corners, shape, &mistake));
    EXPECT_EQ(mistake, c.mistake);
  }
}

// A star with many corners is covered exactly by its pieces.
TEST(Shape, CutsAnyOutline) {
  // The radius changes between 2 and 1 every 15 degrees, which gives 12 tips. With 24 corners and
  // at most 8 to a piece, it needs several pieces.
  std::vector<Vec2> star;
  for (int i = 0; i < 24; ++i) star.push_back(Direction(i * 15.0f) * (i % 2 ? 1.0f : 2.0f));
  Shape shape = Polygon(star);
  std::mt19937 random(7);
  std::uniform_real_distribution<float> any(-2.2f, 2.2f);
  for (int i = 0; i < 2000; ++i) {
    Vec2 p{any(random), any(random)};
    bool inside = false;
    // Counts the sides to the right of the point: an odd number means inside. b trails one corner
    // behind a, and the first comparison keeps out level sides, which would divide by 0.
    for (size_t a = 0, b = star.size() - 1; a < star.size(); b = a++)
      if ((star[a].y > p.y) != (star[b].y > p.y) &&
          p.x < star[b].x + (star[a].x - star[b].x) * (p.y - star[b].y) / (star[a].y - star[b].y))
        inside = !inside;
    // Exact equality is meant, since a point inside comes back unchanged. A gap between two pieces
    // would show up here.
    EXPECT_EQ(shape.ClosestPoint(p) == p, inside) << p.x << " " << p.y;
  }
}

}  // namespace
}  // namespace engine
