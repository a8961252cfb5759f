/*
 * Checks what reaches the log sink and the log files. Text goes through vellog or logLine to the
 * sink, while enter runs a callback and turns an exception from it into logged lines with a trace,
 * which are also written to two files.
 */
#include "zarn/log.h"

#include <gmock/gmock.h>

#include "../support/temporaryfolder.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/log.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

class LogTest : public testing::Test {
 protected:
  // The sink appends to lines, which is declared ahead of before and so already exists when the
  // sink is installed.
  LogTest() : before(setLogSink([this](std::string_view line) { lines.emplace_back(line); })) {
    owner.make<Clock>(Clock::Mode::stepped);
  }
  // The sink captures this, so the former one must be back before the members are destroyed.
  ~LogTest() override { setLogSink(before); }

  const TemporaryFolder folder;
  std::vector<std::string> lines;
  LogSink before;
  Owner owner;
};

static void breakThePromise(std::vector<int>& list) { list.at(3) = 1; }

TEST_F(LogTest, IsSilentUntilItIsOpened) {
  vellog("before there is one");
  owner.make<zarn::DebugLog>(zarn::DebugLog::Options{});
  vellog("closed");
  debugLog->open();
  vellog("need [%s]", "OnUse");
  EXPECT_THAT(lines, ElementsAre("[VEL_LOG] need [OnUse]"));
}

TEST_F(LogTest, CommandsNoTerminal) {
  // Tab, newline and UTF-8 text pass, while the escape byte 0x1b and the bell 0x07 each turn into
  // a question mark.
  logLine("a player says\t\x1b[2J\x07\n你好");
  EXPECT_THAT(lines, ElementsAre("a player says\t?[2J?\n你好"));
}

TEST_F(LogTest, AnErrorIsLoggedWithItsTraceAndSurvived) {
  owner.make<zarn::DebugLog>(zarn::DebugLog::Options{.open = true, .errors = folder});
  std::vector<int> list;
  enter("timer", [&list] { breakThePromise(list); });
  // Reached because enter keeps the exception of the call above from its caller.
  enter("timer", [] { vellog("still here"); });
  const auto contains = [](const char* text) { return HasSubstr(text); };
  ASSERT_EQ(lines.size(), 5U);
  EXPECT_THAT(lines[1], StartsWith("[VEL_LOG] VEL ERROR: vector::_M_range_check"));
  EXPECT_THAT(lines[2], testing::AllOf(contains("stack traceback:\n"), contains("log_test.cpp]:"),
                                       contains("in function breakThePromise"), contains("in timer")));
  for (const char* file : {"log.txt", "crash.txt"}) {
    EXPECT_THAT(readFile(folder / file).value_or(""),
                testing::AllOf(contains("start point---"), contains("VEL ERROR: vector"),
                               contains("breakThePromise")));
  }
}
