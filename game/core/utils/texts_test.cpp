/*
 * Checks the helpers that turn text into values and back: pairs in braces, decimal numbers, a
 * made-up price before a discount, comparisons chosen by an enum, and enum names. Tables hold the
 * inputs with the results they must give, and text that can't be read has to throw. No test shares
 * state with another.
 */
#include <gtest/gtest.h>

#include "engine/device/purchases.h"
#include "game/core/utils/brace_text.h"
#include "game/core/utils/comparisons.h"
#include "game/core/utils/sale_price.h"
#include "game/data/items/enums.h"

namespace ZD {
namespace {

TEST(BraceText, Reads) {
  using Helper::SubStats;
  // A blank after the colon stays in the value, and what follows a second colon is dropped. Empty
  // braces pass between two pairs but throw when they stand alone, as the next list shows.
  const std::pair<const char*, SubStats> CASES[] = {
      {"", {}},
      {"{Type:INCREASE_ATK}{Percent:10}", {{"Type", "INCREASE_ATK"}, {"Percent", "10"}}},
      {"{Type: Crit}", {{"Type", " Crit"}}},
      {"{{a:b}}", {{"a", "b"}}},
      {"{a:b}}{c:d}", {{"a", "b"}, {"c", "d"}}},
      {"{a:b}{}{c:d}", {{"a", "b"}, {"c", "d"}}},
      {"a:b", {{"a", "b"}}},
      {"{a:1:2}", {{"a", "1"}}},
  };
  for (const auto& [text, stats] : CASES) EXPECT_EQ(Helper::GetSubStats(text), stats) << text;
  for (const char* text : {"{a:b}{a:c}", "{a}", "{a:}", "{:b}", "{}", "}"})
    EXPECT_THROW(Helper::GetSubStats(text), std::invalid_argument) << text;
  // A lone comma is the decimal sign, so a number with both comma and point is refused instead of
  // guessed at.
  EXPECT_EQ(Helper::ParseFloat("1,5"), 1.5f);
  EXPECT_THROW(Helper::ParseFloat("1,000.5"), std::invalid_argument);
}

TEST(SalePrice, IsWrittenLikeTheShopsOwn) {
  // The full price is price / (1 - percent / 100): 4.99 at 50 gives 9.98, and 299000 at 40 gives
  // 498333, shown as 498,000. At 100 percent there is nothing to divide by, hence the question
  // mark.
  struct {
    const char* text;
    double price;
    float percent;
    int round;
    const char* full;
  } const CASES[] = {
      {"$4.99", 4.99, 50, -1, "$9.98"}, {"4,99 €", 4.99, 50, -1, "9.98 €"}, {"299.000 ₫", 299000, 40, -1, "498,000 ₫"},
      {"$2", 2, 60, -1, "$5"},          {"$75.25", 75.25, 50, -1, "$150"},  {"$75.25", 75.25, 50, 2, "$150.50"},
      {"$1.25", 1.25, 50, 0, "$2"},     {"Free", 0, 50, -1, "?"},           {"4.99", 4.99, 50, -1, "4.99"},
      {"$4.99", 4.99, 100, -1, "?"},
  };
  for (const auto& c : CASES) {
    engine::Product product{.priceText = c.text, .price = c.price};
    EXPECT_EQ(Helper::GetFakePrice(&product, c.percent, c.round), c.full);
  }
  EXPECT_EQ(Helper::GetFakePrice(nullptr, 50), "?");
}

TEST(Comparisons, TakeNearlyEqualNumbersAsEqual) {
  EXPECT_TRUE(Helper::CompareConditional(1.0f, 1.0000005f, ECompare::Equal));
  EXPECT_FALSE(Helper::CompareConditional(1.0f, 1.00001f, ECompare::Equal));
  EXPECT_TRUE(Helper::CompareConditional(0.0f, 0.0f, ECompare::Equal));
  EXPECT_TRUE(Helper::CompareConditional(3, 3, ECompare::Lesser_Or_Equal));
  // 7 lies beyond the highest value, 5, and such a comparison is false even for equal numbers.
  EXPECT_FALSE(Helper::CompareConditional(3, 3, static_cast<ECompare>(7)));
  // Ten levels make a zone, so 10 is still in zone 1 and 11 begins zone 2; level 0 counts as zone
  // 1.
  for (auto [level, zone] : {std::pair(0, 1), {1, 1}, {10, 1}, {11, 2}, {260, 26}})
    EXPECT_EQ(Helper::GetZoneCampaign(level), zone) << level;
}

TEST(Enums, ByName) {
  // It starts as Greater so that the reset to Equal after a failed search can be seen.
  ECompare found = ECompare::Greater;
  EXPECT_FALSE(Utils::TryToEnum("lesser", found));
  EXPECT_EQ(found, ECompare::Equal);
  EXPECT_EQ(Utils::ToEnum<ECompare>("lesser_or_EQUAL"), ECompare::Lesser_Or_Equal);
  EXPECT_THROW(Utils::ToEnum<ECompare>("Less"), std::invalid_argument);
  EXPECT_EQ(Utils::GetMaxEnum<ECompare>(), 5);
  EXPECT_EQ(Utils::GetMaxEnum<ERarity>(), 11) << "higher ones are for later versions";
  EXPECT_TRUE(Helper::IsDefined<ECompare>("Lesser"));
}

}  // namespace
}  // namespace ZD
