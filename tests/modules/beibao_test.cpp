/*
 * Tests how the bag takes in a list from the server and single gains and losses, with attention to
 * duplicates, unknown ids and counts at both ends of their range.
 */
#include <gmock/gmock.h>

#include "../support/messageof.h"
#include "../valueobject/records.h"
#include "modules/beibao/beibao_m.h"

using testing::ElementsAre;
using testing::Pair;

namespace {

struct BagTest : Records {
  BagTest() {
    owner.make<zarn::Facade>();
    owner.make<BagModel>();
  }

  static void setList(const std::string& text) { bagModel->SetPropList(messageOf<pb::bag::OnGet>(text)); }

  static std::vector<std::pair<int, int>> counts() {
    std::vector<std::pair<int, int>> all;
    for (const auto& prop : bagModel->GetPropList()) all.emplace_back(prop.id, prop.num);
    return all;
  }
};

TEST_F(BagTest, AListReplacesTheBagAndAnUnknownPropCostsOnlyItself) {
  bagModel->UpateMpNum(3);
  // Props come out in order of id, with 4 and 2 of 10101 added up to 6. The unknown 99 is dropped,
  // a count of 0 is kept, and the earlier number 3 is reset.
  setList(
      "items { id: 10102 num: 0 } items { id: 99 num: 1 } items { id: 10101 num: 4 } items { id: 10101 num: "
      "2 }");
  EXPECT_THAT(counts(), ElementsAre(Pair(10101, 6), Pair(10102, 0)));
  EXPECT_EQ(bagModel->GetMpNum(), 0);
}

TEST_F(BagTest, HugeCountsOfOnePropStayHuge) {
  // The sum does not fit an int, so it stops at the largest value instead of turning negative.
  setList("items { id: 10101 num: 2147483647 } items { id: 10101 num: 2147483647 }");
  EXPECT_THAT(counts(), ElementsAre(Pair(10101, 2147483647)));
}

TEST_F(BagTest, CountsStopAtZeroAndTakingMakesNoProp) {
  bagModel->AddProp(10101, 2);
  bagModel->SubProp(10101, 5);
  // This prop is not in the bag, and no entry with 0 may appear for it.
  bagModel->SubProp(10102, 1);
  EXPECT_THAT(counts(), ElementsAre(Pair(10101, 0)));
}

}  // namespace
