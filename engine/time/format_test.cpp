/*
 * Checks the filling of places, the writing of numbers by pattern and the reading of numbers in
 * the styles of several languages, refusals included.
 */
#include "engine/time/format.h"

#include <gtest/gtest.h>

#include <cmath>

namespace engine {
namespace {

TEST(Format, FillsPlaces) {
  const std::string name = "Buggy";
  EXPECT_EQ(Format("{1} x {0}", 3, name), "Buggy x 3");
  EXPECT_EQ(Format("{0:0.00} {0}", 1.5f), "1.50 1.5");
  // There is no argument 2, x is no number and the last brace never closes, so all three stay as
  // they are.
  EXPECT_EQ(Format("{0} {2} {x} {", "a", "unused"), "a {2} {x} {");
  EXPECT_EQ(Format("{0}", "{1}", "never filled twice"), "{1}");
}

TEST(Format, WritesNumbersByPattern) {
  // -1.25 and 2.5 are exact in binary and so true halves, which go to the even digit: -1.2 and 2.
  struct {
    double number;
    const char *pattern, *text;
  } const CASES[] = {
      {9.98f, "0.00", "9.98"},
      {5, "0,0", "05"},
      {1234567, "0,0", "1,234,567"},
      {498000, "0,0", "498,000"},
      {33.3333333, "0.#####", "33.33333"},
      {0.5, "0.#####", "0.5"},
      {2, "0.#####", "2"},
      {42, "0000000", "0000042"},
      {-1.25, "0.0", "-1.2"},
      {-0.001, "0.0", "0.0"},
      {2.5, "0", "2"},
  };
  for (const auto& c : CASES) EXPECT_EQ(NumberText(c.number, c.pattern), c.text) << c.pattern;
  EXPECT_EQ(NumberText(1234567, "0,0", '.'), "1.234.567");
  // The float product rounds to exactly 1, so no stray decimals appear.
  EXPECT_EQ(NumberText(0.1f * 10), "1");
}

TEST(Format, ReadsNumbersWithoutLocale) {
  // An empty number means refusal: "1e99" is well formed but too large for a float.
  struct {
    const char* text;
    std::optional<float> number;
  } const CASES[] = {
      {"1,5", 1.5f},   {"1.5", 1.5f}, {" -2.5e1 ", -25.0f}, {"(3)", -3.0f}, {"4-", -4.0f}, {"+7", 7.0f},
      {"1.000.5", {}}, {"", {}},      {"--1", {}},          {"12a", {}},    {"1e99", {}},
  };
  for (const auto& c : CASES) EXPECT_EQ(ParseFloat(c.text), c.number) << c.text;
  // An infinity that is spelled out is accepted, unlike a number that overflows.
  EXPECT_EQ(ParseFloat("-Infinity"), -INFINITY);
  EXPECT_EQ(ParseInt(" +42 "), 42);
  EXPECT_FALSE(ParseInt("4.2"));
}

}  // namespace
}  // namespace engine
