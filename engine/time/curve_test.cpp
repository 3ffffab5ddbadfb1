/*
 * Checks how a curve turns a time into a value, whether it is built from keys, from an ease or
 * from nothing, and whether it survives being written as content and read back.
 */
#include "engine/time/curve.h"

#include <gtest/gtest.h>

#include "engine/core/fields.h"

namespace engine {
namespace {

TEST(Curve, RunsThroughItsKeysAndNeverBeyond) {
  // The keys stand out of order, yet the curve must end at time 1 and hold its outer values before
  // and after.
  const Curve curve({{1, 0}, {0, 0}, {0.5f, 1}, {0.7f, 1}});
  EXPECT_FLOAT_EQ(curve.At(0.5f), 1);
  EXPECT_FLOAT_EQ(curve.At(-1), 0);
  EXPECT_FLOAT_EQ(curve.At(2), 0);
  EXPECT_FLOAT_EQ(curve.EndTime(), 1);
  // The keys at 0.5 and 0.7 are both 1, where a smooth curve could swell above them; the margin is
  // for rounding.
  for (float t = 0; t < 1; t += 0.01f) EXPECT_LE(curve.At(t), 1.00001f) << t;
  EXPECT_GT(Curve({{0, 0}, {1, 1, -1.0f}}).At(0.9f), 1) << "a slope that says so goes beyond";
}

TEST(Curve, IsStraightWithoutKeys) {
  EXPECT_TRUE(Curve().IsEmpty());
  EXPECT_FLOAT_EQ(Curve().At(0.3f), 0.3f);
  EXPECT_FLOAT_EQ(Curve({{0, 0}, {1, 1}}).At(0.3f), 0.3f);
  EXPECT_FLOAT_EQ(Curve(EEase::OutQuad).At(0.5f), 0.75f);
}

TEST(Curve, StandsInContentAsANameOrAsKeys) {
  auto read = [](const Data& data) {
    FieldReader reader("test");
    Curve curve;
    ReadValue(curve, data, reader);
    return curve;
  };
  EXPECT_FLOAT_EQ(read("OutQuad").At(0.5f), 0.75f);
  Data keys;
  ASSERT_TRUE(ParseJson("[[0, 0], [0.3, 1.2], [1, 1, 0]]", keys));
  const Curve curve = read(keys), again = read(WriteValue(curve));
  EXPECT_FLOAT_EQ(curve.At(0.3f), 1.2f);
  for (float t = 0; t <= 1; t += 0.1f) EXPECT_FLOAT_EQ(curve.At(t), again.At(t));
}

}  // namespace
}  // namespace engine
