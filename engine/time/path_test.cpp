/*
 * Checks paths against lengths and places that can be worked out by hand: straight ones, closed
 * ones, bent ones and ones without any length.
 */
#include "engine/time/path.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

using Points = std::vector<Vec2>;

void ExpectNear(Vec2 place, Vec2 wanted) {
  EXPECT_NEAR(place.x, wanted.x, 1e-3);
  EXPECT_NEAR(place.y, wanted.y, 1e-3);
}

TEST(Path, IsWalkedByItsLength) {
  const Path path(Points{{0, 0}, {3, 0}, {3, 4}}, EPath::Straight);
  EXPECT_FLOAT_EQ(path.Length(), 7);
  // Half of 7 is 3.5: the whole first leg of 3, then 0.5 up the second.
  ExpectNear(path.At(0.5f), {3, 0.5f});
  ExpectNear(path.At(2), {3, 4});
  EXPECT_EQ(path.WaypointAt(0.2f), 0);
  EXPECT_EQ(path.WaypointAt(3 / 7.0f), 1);
  EXPECT_EQ(path.WaypointAt(1), 2);
  ExpectNear(path.Heading(1), {0, 1});

  const Path closed(Points{{0, 0}, {1, 0}, {1, 1}, {0, 1}}, EPath::Straight, true);
  EXPECT_FLOAT_EQ(closed.Length(), 4);
  ExpectNear(closed.At(1), {0, 0});
}

TEST(Path, BendsThroughItsPointsAtAnEvenSpeed) {
  const Path path(Vec3(0, 0), Points{{2, 2}, {4, 0}, {6, 2}}, EPath::CatmullRom);
  // Each step of 0.02 should cover a fiftieth of the length, and may be off by an eighth of that.
  for (float share = 0.02f; share < 0.98f; share += 0.02f)
    EXPECT_NEAR((path.At(share + 0.02f) - path.At(share)).Length(), path.Length() / 50, path.Length() / 400) << share;
  float nearest = 9;
  for (float share = 0; share <= 1; share += 0.001f)
    nearest = std::min(nearest, (path.At(share) - Vec3(2, 2)).Length());
  EXPECT_LT(nearest, 0.01f);
}

TEST(Path, FollowsHandles) {
  const Path path(Points{{0, 0}, {0, 3}, {3, 3}, {3, 0}}, EPath::Bezier);
  // At the middle the four points weigh 1/8, 3/8, 3/8 and 1/8, so y is 3 * 6/8 = 2.25.
  ExpectNear(path.At(0.5f), {1.5f, 2.25f});
  ExpectNear(path.Heading(0), {0, 1});
}

TEST(Path, OfOnePointOrNoneStandsStill) {
  for (EPath kind : {EPath::Straight, EPath::CatmullRom, EPath::Bezier}) {
    // Closing the second path makes three equal points: stretches without length, or none at all
    // for Bezier.
    const Path path(Vec3(1, 2), Points{}, kind), twice(Vec3(1, 2), Points{{1, 2}}, kind, true);
    EXPECT_EQ(path.Length(), 0);
    ExpectNear(path.At(0.5f), {1, 2});
    ExpectNear(twice.At(1), {1, 2});
    EXPECT_EQ(twice.Heading(0.5f), Vec2());
  }
}

}  // namespace
}  // namespace engine
