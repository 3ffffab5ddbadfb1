// Runs all tests, or those whose source stands below the folders named on the command line.
#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>
#include <string>

int main(int argc, char** argv) {
  GTEST_FLAG_SET(brief, std::getenv("GTEST_BRIEF") == nullptr);  // only failures speak; GTEST_BRIEF=0 shows all
  testing::InitGoogleTest(&argc, argv);
  auto& all = *testing::UnitTest::GetInstance();
  if (argc > 1) {
    std::string filter;
    for (int s = 0; s < all.total_test_suite_count(); ++s) {
      const testing::TestSuite& suite = *all.GetTestSuite(s);
      for (int t = 0; t < suite.total_test_count(); ++t) {
        const testing::TestInfo& test = *suite.GetTestInfo(t);
        for (int a = 1; a < argc; ++a)
          if (std::string(test.file()).find(std::string(argv[a]) + "/") != std::string::npos)
            filter += std::string(suite.name()) + "." + test.name() + ":";
      }
    }
    testing::GTEST_FLAG(filter) = filter.empty() ? "none" : filter;
  }
  int result = RUN_ALL_TESTS();
  if (const char* counts = std::getenv("TEST_COUNTS"))
    std::ofstream(counts) << all.successful_test_count() << " " << all.failed_test_count() << "\n";
  return result;
}
