/*
 * Checks two tables of rules: how the rank sets a place in the ladder, and how a page of ranks is
 * numbered. The numbering changes the page itself.
 */
#include <gmock/gmock.h>

#include "modules/jingjichang/interface/jingjichangpane.h"
#include "modules/paiming/paiming_m.h"

namespace {

using testing::ElementsAreArray;

TEST(LadderPlace, FollowsTheRank) {
  // The ranks stand at the edges of the ranges: 3 is still top and 4 is middle, and from 1000 to
  // 1001 both duration and period change.
  const struct {
    int rank;
    LadderPlace::Band band;
    double duration, period;
  } cases[] = {{0, LadderPlace::bottom, 2, 0.5},    {3, LadderPlace::top, 2, 0.5},
               {4, LadderPlace::middle, 2, 0.5},    {7, LadderPlace::bottom, 0.1, 0.5},
               {1000, LadderPlace::bottom, 2, 0.4}, {1001, LadderPlace::bottom, 5, 0.3},
               {10001, LadderPlace::bottom, 2, 0.5}};
  for (const auto& one : cases) {
    const LadderPlace place = LadderPlace::of(one.rank);
    EXPECT_EQ(std::tie(place.band, place.duration, place.period),
              std::tie(one.band, one.duration, one.period))
        << one.rank;
  }
}

RankRow row(const char* nick, int value, int tieBreak, int figure = 1001) {
  return {.nick = nick, .value = value, .tieBreak = tieBreak, .figure = figure};
}

TEST(RankPage, NumbersEqualsAlikeAndFindsTheOwnRowByNick) {
  const struct {
    // Rows with equal value and tie-break share a number and the next one skips, as in 1, 1, 3.
    // The own rank is taken from the row named "me" and otherwise stays as it came. A mercenary
    // row with figure 0 is left out.
    RankPage page;
    std::vector<int> numbers;
    int ownRank;
  } cases[] = {
      {{RankKind::power, {row("a", 500, 9), row("me", 500, 9), row("c", 400, 9)}, 2}, {1, 1, 3}, 1},
      {{RankKind::power, {row("a", 500, 9), row("b", 500, 8)}, 7}, {1, 2}, 7},
      {{RankKind::mercenary, {row("me", 900, 4, 0), row("b", 800, 4)}, 1}, {1}, 21},
      {{RankKind::mercenary, {row("a", 900, 4), row("me", 800, 4)}, 2}, {1, 2}, 2},
      {{RankKind::mercenary, {}, 35}, {}, 35},
  };
  // Copies the case, since number changes the page.
  for (auto one : cases) {
    one.page.number("me");
    std::vector<int> numbers;
    for (const RankRow& each : one.page.rows) numbers.push_back(each.ranking);
    EXPECT_THAT(numbers, ElementsAreArray(one.numbers));
    EXPECT_EQ(one.page.ownRank, one.ownRank);
  }
}

}  // namespace
