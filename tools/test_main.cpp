// Runs all tests, or those whose source is one of the files, or stands in one of the folders, of the command line.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <span>
#include <string>

namespace {

bool StandsIn(const testing::TestInfo& test, const std::string& place) {
  const std::string file = "/" + std::string(test.file()) + "/";
  return file.find("/" + place + "/") != std::string::npos;
}

// Leaves out the tests of other places, beside those that --gtest_filter leaves out.
void RunOnly(std::span<char*> places) {
  std::string filter = GTEST_FLAG_GET(filter);
  filter += filter.find('-') == std::string::npos ? "-" : ":";
  const auto& all = *testing::UnitTest::GetInstance();
  for (int s = 0; s < all.total_test_suite_count(); ++s) {
    const testing::TestSuite& suite = *all.GetTestSuite(s);
    for (int t = 0; t < suite.total_test_count(); ++t) {
      const testing::TestInfo& test = *suite.GetTestInfo(t);
      if (std::ranges::none_of(places, [&](const char* place) { return StandsIn(test, place); }))
        filter += std::string(suite.name()) + "." + test.name() + ":";
    }
  }
  GTEST_FLAG_SET(filter, filter);
}

}  // namespace

int main(int argc, char** argv) {
  GTEST_FLAG_SET(brief, std::getenv("GTEST_BRIEF") == nullptr);  // only failures speak; GTEST_BRIEF=0 shows all
  testing::InitGoogleTest(&argc, argv);
  if (argc > 1) RunOnly({argv + 1, argv + argc});
  const int result = RUN_ALL_TESTS();
  const auto& all = *testing::UnitTest::GetInstance();
  if (const char* counts = std::getenv("TEST_COUNTS"))
    std::ofstream(counts) << all.successful_test_count() << " " << all.failed_test_count() << "\n";
  return result;
}
