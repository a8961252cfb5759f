// Runs the tests of the files that are named, or all: test_story dungeon_test chat_test
#include <gtest/gtest.h>

#include <filesystem>
#include <iostream>

int main(int argc, char** argv) {
  testing::InitGoogleTest(&argc, argv);  // and takes its own options away
  const testing::UnitTest& tests = *testing::UnitTest::GetInstance();
  std::string filter;
  for (int file = 1; file < argc; ++file) {
    bool found = false;
    for (int i = 0; i < tests.total_test_suite_count(); ++i) {
      const testing::TestSuite& suite = *tests.GetTestSuite(i);
      for (int j = 0; j < suite.total_test_count(); ++j) {
        const testing::TestInfo& test = *suite.GetTestInfo(j);
        if (std::filesystem::path(test.file()).stem() != argv[file]) continue;
        filter += std::string(suite.name()) + "." + test.name() + ":";
        found = true;
      }
    }
    if (!found) {
      std::cerr << "There are no tests in " << argv[file] << ".cpp\n";
      return 1;
    }
  }
  if (!filter.empty()) GTEST_FLAG_SET(filter, filter);
  return RUN_ALL_TESTS();
}
