#include "shipped.h"

// Tables that only the server uses have no reader here; they must be whole all the same.
TEST_F(Shipped, EveryDataFileIsAListOfRows) {
  const auto some = files->find("resource/data/token_base.json");
  ASSERT_TRUE(some);
  for (const auto& entry : std::filesystem::recursive_directory_iterator(some->parent_path())) {
    if (!entry.is_regular_file()) continue;
    const auto rows = data::Json::parse(readFile(entry.path()).value_or(""), nullptr, false, true);
    EXPECT_TRUE(rows.is_array() && !rows.empty()) << entry.path();
  }
}
