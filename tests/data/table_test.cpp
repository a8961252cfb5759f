/*
 * Checks how tables are read from JSON, with small made-up rows instead of the shipped data. Each
 * test writes sample.json into one or both of two folders, patch and packaged, and asks
 * data::Tables for the rows. The read() functions below tell the reader which columns a row has. A
 * good patch hides the packaged table or the built-in rule, and a broken one is logged and passed
 * over as a whole.
 */
#include <gtest/gtest.h>

#include "../support/temporaryfolder.h"
#include "data/tables.h"
#include "engine/log.h"

struct Gift {
  int kind = 0, count = 0;
};
// Kept in a data::Table inside a row, so it needs an id of its own, unlike Gift, which stands in a
// plain list.
struct Part {
  int id = 0;
  std::string name;
};
struct Sample {
  int id = 0;
  std::string name;
  double rate = 0;
  std::vector<Gift> gives;
  data::Table<Part> parts;
};
// A third argument is the value for a column that is left out, so [1003] gives a count of 1. A
// column without one is required, and its absence is a fault.
static void read(data::Cells& in, Gift& gift) { in("kind", gift.kind)("count", gift.count, 1); }
static void read(data::Cells& in, Part& part) { in("id", part.id)("name", part.name); }
// The order of the calls is also the order of the values in a row written as a list: [5, "弓",
// 0.25, ...] fills id, name and rate. Moving a call changes what such rows mean, and a sixth value
// is refused.
static void read(data::Cells& in, Sample& row) {
  in("id", row.id)("name", row.name)("rate", row.rate, 0.5)("gives", row.gives, {})("parts", row.parts, {});
}

class TableTest : public testing::Test {
 protected:
  TableTest() {
    for (const char* part : {"patch", "packaged"})
      std::filesystem::create_directories(folder / part / "resource/data");
    owner.make<Files>(folder);
    // The folder added first is searched first, which is what lets a patch win over the packaged
    // file.
    files->addSearchPath(folder / "patch");
    files->addSearchPath(folder / "packaged");
    owner.make<data::Tables>();
  }

  void write(const char* part, const char* text) {
    ASSERT_TRUE(replaceFile(folder / part / "resource/data/sample.json", text));
  }

  // Declared before owner, so that the folder outlives everything the owner holds.
  const TemporaryFolder folder;
  Owner owner;
};

TEST_F(TableTest, RowsAreTypedAndFoundById) {
  // Rows may be objects or lists within one file, comments are allowed, and the ids need not be in
  // order.
  write("packaged", R"([{"id": 7, "name": "剑", "gives": [{"kind": 1001}]}, // a comment
                        {"id": 3, "name": "盾", "rate": 2, "parts": [{"id": 9, "name": "带"}]},
                        [5, "弓", 0.25, [[1002, 8], [1003]]]])");
  const auto& table = data::tables->get<Sample>("sample");
  ASSERT_TRUE(table.find(7));
  EXPECT_EQ(table.find(7)->gives.at(0).count, 1);
  EXPECT_EQ(table.find(3)->rate, 2);
  EXPECT_EQ(table.find(3)->parts.find(9)->name, "带");
  EXPECT_EQ(table.find(5)->gives.at(0).count, 8);
  EXPECT_EQ(table.find(5)->gives.at(1).kind, 1003);
  EXPECT_EQ(table.find(4), nullptr);
}

TEST_F(TableTest, APatchReplacesATableUnlessItIsBroken) {
  write("packaged", R"([{"id": 1, "name": "packaged"}])");
  // Several broken patches begin with a good row named "a", yet the packaged name must come out:
  // one bad row discards the whole patch. 4294967297 is 2^32 + 1 and would turn into id 1 if it
  // were cut to 32 bits. Rows and entries are counted from one in the messages.
  const struct {
    const char* patch;
    const char* fault;  // what the log says of it
  } cases[] = {
      {R"([{"id": 1, "name": "patched"}])", ""},
      {R"([{"id": 1, "name": 5}])", "sample.json id 1: name is no text"},
      {R"([{"id": 1, "name": "a"}, {"name": "b"}])", "row 2: id is missing"},
      {R"([{"id": 1, "name": "a", "nmae": "b"}])", "id 1: has a column that nothing reads: nmae"},
      {R"([[1, "a", 0.5, [], [], 7]])", "id 1: has more values than there are columns"},
      {R"([{"id": 4294967297, "name": "a"}])", "id 4294967297: id is out of range"},
      {R"([{"id": 1, "name": "a", "parts": [[2, "b"], [2, "c"]]}])", "parts[2] has the id of an earlier row"},
      {R"([{"id": 1, "name": "a", "parts": [{"id": 5}]}])", "id 1 parts[id 5]: name is missing"},
      {R"([{"id": 1, "name": "a", "gives": [[7], {}]}])", "id 1 gives[2]: kind is missing"},
      {R"([{"id": 1, "name": "a"}, {"id": 1, "name": "b"}])", "id 1: has the id of an earlier row"},
      {R"([{"id": 1)", "parse error"},
      {R"({"id": 1})", "no list of rows"},
      {"[]", "no list of rows"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.patch);
    write("patch", c.patch);
    std::string log;
    const LogSink before = setLogSink([&log](std::string_view line) { log += line; });
    // New tables for each case, so that nothing read for an earlier patch can answer.
    data::Tables fresh;
    EXPECT_EQ(fresh.get<Sample>("sample").find(1)->name, *c.fault ? "packaged" : "patched");
    // The sink writes to log by reference, so the former one must return before log goes out of
    // scope.
    setLogSink(before);
    // An empty fault is found in any log, so for the good patch only the next check counts: the
    // path of the patch may be logged exactly when the patch is broken.
    EXPECT_NE(log.find(c.fault), std::string::npos) << log;
    EXPECT_EQ(log.find("patch/resource/data/sample.json") != std::string::npos, *c.fault != 0) << log;
  }
}

TEST_F(TableTest, APatchReplacesARuleToo) {
  // Each call makes new tables and returns the name as a copy, since the row dies with them.
  const auto name = [] {
    const auto rule = [] { return std::vector<Sample>{{.id = 1, .name = "made"}}; };
    return data::Tables().made("sample", rule).find(1)->name;
  };
  EXPECT_EQ(name(), "made");
  write("patch", R"([[1, "patched"]])");
  EXPECT_EQ(name(), "patched");
  // The row lacks its required name, so the patch is dropped and the rule makes the rows again.
  write("patch", R"([[1]])");
  EXPECT_EQ(name(), "made");
}
