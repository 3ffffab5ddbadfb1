// What the tests' program says of a test that crashes (tools/test_main.cpp).
#include <gtest/gtest.h>

#include <cstdlib>

TEST(CrashDeathTest, NamesTheTest) { EXPECT_DEATH(std::abort(), "CrashDeathTest.NamesTheTest crashes"); }
