/*
 * Checks angles and plane geometry against values worked out by hand. Tables hold the angle cases,
 * with the borders of each range and inputs that are huge, infinite or no number. The last test
 * needs a world, because transforms belong to objects.
 */
#include "game/core/utils/geometry.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "game/core/utils/angles.h"

namespace ZD {
namespace {

using engine::Vec2;

TEST(Angles, EndInTheirRangeHoweverLargeTheyAre) {
  struct {
    float angle, in360, in180;
  } const CASES[] = {{360, 360, 0},   {-30, 330, -30},  {190, 190, -170},     {720, 360, 0},
                     {-360, 0, 0},    {180, 180, 180},  {-540, 180, -180},    {725, 5, 5},
                     {-1e30f, -1, 0}, {INFINITY, 0, 0}, {std::nanf(""), 0, 0}};
  for (const auto& c : CASES) {
    float in360 = Utils::Get360Angle(c.angle);
    if (c.in360 >= 0) {
      EXPECT_EQ(in360, c.in360) << c.angle;
      EXPECT_EQ(Utils::Get180Anlge(c.angle), c.in180) << c.angle;
    }
    EXPECT_TRUE(in360 >= 0 && in360 <= 360) << c.angle;
  }
}

TEST(Angles, OfDirections) {
  struct {
    float x, y, heading, angle;
  } const CASES[] = {{0, 1, 0, 90}, {1, 0, 90, 0}, {0, -1, 180, 270}, {-1, 0, 270, 180}};
  for (const auto& c : CASES) {
    EXPECT_EQ(Utils::GetAngle(c.x, c.y), c.heading);
    EXPECT_EQ(Utils::Get2DAngle({c.x, c.y}), c.angle);
  }
  float heading = engine::Radians(12.3456f);
  // Decimals past the second are cut off, not rounded: 12.3456 gives 12.34, not 12.35.
  EXPECT_FLOAT_EQ(Utils::GetAngle(std::sin(heading), std::cos(heading)), 12.34f);
  EXPECT_EQ(Utils::GetAngle({1, 5, 0}), 90) << "the joystick's vertical axis is z";
  EXPECT_EQ(Utils::GetAngleFromTwoPosition({0, 1}, {}), 0);
  EXPECT_EQ(Utils::GetAngleFromTwoPosition({1, 0}, {}), -90);
  EXPECT_EQ(Utils::GetPosInCircle({1, 2, 3}, 5, 0), engine::Vec3(1, 7, 3));
}

TEST(Geometry, TangentsTouchTheirCurve) {
  EXPECT_FALSE(Utils::CircleTangents({}, 2, {1, 0}));
  // Centre and point lie 5 apart with radius 3, a 3-4-5 triangle, so the touching points are at x
  // = 1 + 9 / 5 and y = ±12 / 5.
  auto circle = Utils::CircleTangents({1, 0}, 3, {6, 0}).value();
  EXPECT_NEAR(circle.a.x, 2.8f, 1e-5);
  EXPECT_NEAR(circle.a.y, 2.4f, 1e-5);
  EXPECT_NEAR(circle.b.y, -2.4f, 1e-5);
  EXPECT_FALSE(Utils::ParabolaTangents({}, 1, {0, 1})) << "from inside";
  auto parabola = Utils::ParabolaTangents({}, 2, {0, -2}).value();  // y = 4x - 2 touches at (1, 2)
  EXPECT_EQ(parabola.a, (Vec2{1, 2}));
  EXPECT_EQ(parabola.b, (Vec2{-1, 2}));
}

TEST(Geometry, PolygonsAndLines) {
  const Vec2 square[] = {{0, 0}, {2, 0}, {2, 2}, {0, 2}};
  EXPECT_TRUE(Poly::ContainsPoint(square, {1, 1}));
  EXPECT_TRUE(Poly::ContainsPoint(square, {1, 0})) << "on the lower edge";
  // Adjoining squares would otherwise both claim a point on their shared edge.
  EXPECT_FALSE(Poly::ContainsPoint(square, {1, 2})) << "on the upper edge";
  EXPECT_FALSE(Poly::ContainsPoint(square, {3, 1}));
  EXPECT_FALSE(Poly::ContainsPoint(std::vector<Vec2>(), {1, 1}));

  EXPECT_EQ(Helper::GetPerpendicular2D({1, 1}), (Vec2{-1, 1}));
  EXPECT_EQ(Helper::GetPerpendicular2D({0, 3}), (Vec2{1, 0}));
  // The diagonals of the unit square meet in its middle.
  EXPECT_EQ(GeometryUtils::Line::GetIntersectionPoint({0, 0}, {1, 1}, {0, 1}, {1, 0}), (Vec2{0.5f, 0.5f}));
  EXPECT_FALSE(GeometryUtils::Line::GetIntersectionPoint({0, 0}, {1, 0}, {0, 1}, {1, 1}));
}

TEST(Geometry, NearestFirst) {
  engine::World world;
  std::vector<engine::Transform*> all;
  // Seen from the second target, the third and fourth are both 3 away, since the depth of 90 is
  // ignored; the tie keeps their order.
  for (engine::Vec3 place : {engine::Vec3(5, 0), {0, 0}, {0, 3, 90}, {-3, 0}})
    all.push_back(&world.Create("Target", nullptr, place).transform);
  EXPECT_EQ(Utils::GetListTranformNearest(*all[1], all, 2), (std::vector{all[2], all[3]}));
  // Asking for more than there are gives the other three, without the current one.
  EXPECT_EQ(Utils::GetListTranformNearest(*all[1], all, 9).size(), 3u);
}

}  // namespace
}  // namespace ZD
