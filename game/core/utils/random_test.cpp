/*
 * Tests random picks through what must hold for any draw: sums, bounds, sizes and impossible
 * outcomes. Where only frequencies can be checked, thousands of draws are compared with the
 * expected count, with a margin wide enough that chance hardly ever breaks it.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <numeric>

#include "game/core/utils/random_picks.h"

namespace ZD {
namespace {

TEST(RandomPicks, FollowTheWeights) {
  engine::Map<int, float> percents{{1, 0}, {2, 1}, {3, 3}};
  int drawn[4] = {};
  for (int i = 0; i < 4000; ++i) ++drawn[Utils::GetRandomByPercent(percents)];
  EXPECT_EQ(drawn[0] + drawn[1], 0);
  // Weight 3 out of 4 in 4000 draws; the margin of 150 is over five standard deviations.
  EXPECT_NEAR(drawn[3], 3000, 150);
  // Without any weight the result is an empty key, which for int is 0.
  EXPECT_EQ(Utils::GetRandomByPercent<int>({{7, 0}}), 0);
  EXPECT_EQ(Utils::GetRandomByPercent<int>({}), 0);

  for (int i = 0; i < 1000; ++i) {
    EXPECT_TRUE(Utils::Random_Conditional(0, 1));
    EXPECT_FALSE(Utils::Random_Conditional(1, 0));
  }
  // With both values 0 the draw could only be 0 and would pass, so a valueTrue of 0 has to be
  // refused first.
  EXPECT_FALSE(Utils::Random_Conditional(0, 0));

  Utils::WeightedRandomizer<char> whole({{'a', 2}, {'b', 0}, {'c', 1}});
  std::string taken;
  for (int i = 0; i < 3000; ++i) taken += whole.TakeOne();
  EXPECT_EQ(std::ranges::count(taken, 'b'), 0);
  EXPECT_NEAR(std::ranges::count(taken, 'a'), 2000, 150);
  EXPECT_THROW(Utils::WeightedRandomizer<char>({}).TakeOne(), std::out_of_range);
}

TEST(RandomPicks, SplitATotalWithoutLoss) {
  // The third number is the largest part allowed: 10 in 3 parts rounds up to 4, while 3 in 10
  // parts may go to a single one.
  for (auto [count, total, most] : {std::tuple(3, 10, 4), {5, 0, 0}, {1, 7, 7}, {10, 3, 3}, {4, 8, 2}, {0, 5, 0}})
    for (int i = 0; i < 100; ++i) {
      std::vector<int> numbers = Utils::GetNumbers(count, total);
      EXPECT_EQ(static_cast<int>(numbers.size()), count);
      EXPECT_EQ(std::accumulate(numbers.begin(), numbers.end(), 0), count ? total : 0);
      for (int number : numbers) EXPECT_TRUE(number >= 0 && number <= most) << number;
    }
  EXPECT_TRUE(Utils::GetNumbersNot0(5, 0).empty());
  EXPECT_EQ(std::ranges::count(Utils::GetNumbersNot0(10, 3), 0), 0);
}

TEST(RandomPicks, ShufflesKeepWhatTheyShuffle) {
  engine::Map<int, int> squares;
  for (int i = 0; i < 20; ++i) squares[i] = i * i;
  engine::Map<int, int> shuffled = Utils::Shuffle(squares);
  // Only the order differs, so this relies on map equality taking order into account.
  EXPECT_FALSE(shuffled == squares);
  EXPECT_EQ(shuffled.Size(), 20u);
  for (auto [root, square] : shuffled) EXPECT_EQ(square, root * root);
}

}  // namespace
}  // namespace ZD
