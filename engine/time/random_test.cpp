/*
 * Checks the bounds, the proportions and the repeatability of the random functions, partly by
 * drawing often enough that a wrong failure is very unlikely.
 */
#include "engine/time/random.h"

#include <gtest/gtest.h>

#include <set>

namespace engine {

TEST(Random, IntegersExcludeTheirEndAndASeedRepeatsAll) {
  std::set<int> drawn;
  SeedRandom(7);
  for (int i = 0; i < 1000; ++i) drawn.insert(RandomInt(-1, 3));
  EXPECT_EQ(drawn, (std::set{-1, 0, 1, 2}));
  EXPECT_EQ(RandomInt(5, 5), 5);
  EXPECT_EQ(RandomInt(5, 2), 5);
  for (int i = 0; i < 1000; ++i) {
    EXPECT_LE(RandomInCircle(2).Length(), 2.0001f);
    EXPECT_LE(RandomInSphere(2).Length(), 2.0001f);
  }
  // The weights that count add up to 4, so 4000 draws should split 3000 to 1000. The allowed 150
  // is over five standard deviations.
  const std::vector<float> weights{0, 3, -1, 1, 0};
  int counts[5] = {};
  for (int i = 0; i < 4000; ++i) ++counts[RandomByWeight(weights)];
  EXPECT_NEAR(counts[1], 3000, 150);
  EXPECT_NEAR(counts[3], 1000, 150);
  EXPECT_LT(RandomByWeight({}), 0);
  SeedRandom(7);
  float first = RandomFloat(2, 3);
  SeedRandom(7);
  EXPECT_EQ(RandomFloat(2, 3), first);
  EXPECT_GE(first, 2);
  EXPECT_LE(first, 3);
}

}  // namespace engine
