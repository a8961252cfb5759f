/*
 * Runs one table of second counts through the two time formats, the one with unit names and the
 * clock.
 */
#include "util/timetext.h"

#include <gtest/gtest.h>

#include "zarn/say.h"

// Words leave out units that are zero, so 3605 names no minutes, while the clock lets hours pass
// 24.
TEST(TimeText, NamesUnitsOrShowsAClock) {
  Owner owner;
  owner.make<zarn::I18n>();
  const struct {
    int seconds;
    const char *words, *clock;
  } cases[] = {{0, "", "00:00"},
               {-65, "", "00:00"},
               {59, "59秒", "00:59"},
               {65, "1分5秒", "01:05"},
               {3600, "1时", "1:00:00"},
               {3605, "1时5秒", "1:00:05"},
               {36000, "10时", "10:00:00"},
               {86400, "1天", "24:00:00"},
               {90061, "1天1时1分1秒", "25:01:01"}};
  for (const auto& c : cases) {
    EXPECT_EQ(TimeToStr(c.seconds), c.words);
    EXPECT_EQ(TimeToStr3(c.seconds), c.clock);
  }
}
