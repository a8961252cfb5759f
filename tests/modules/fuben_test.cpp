/*
 * Checks how won copies change stars and the record, which copies are open, how drops and sweep
 * rewards are listed, and what limits a sweep. Server messages are written as protobuf text,
 * parsed by messageOf and handed to the model or the service, so no connection is needed.
 */
#include <gmock/gmock.h>

#include "../proxy/world.h"
#include "../support/messageof.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "modules/fuben/sweeplimits.h"
#include "modules/jiesuo/jiesuo_m.h"

using testing::ElementsAre;

namespace {

struct CopyTest : testing::Test, GameWorld {
  CopyTest() {
    models.make<FuncModel>();
    models.make<CopyModel>();
  }
  static void win(const std::string& result) {
    copyModel->InsertCopy(messageOf<pb::copy::onUpdateResult>(result));
  }

  // As a member it is destroyed before the GameWorld base, so the models go while the world still
  // exists.
  Owner models;
};

TEST_F(CopyTest, StarsNeverGoDownAndOnlyNormalCopiesRaiseTheRecord) {
  win("copy_id: 1002 difficult: [1, 2, 3]");
  EXPECT_TRUE(copyModel->GetPalyAni());
  // The flag stays set until it is cleared, so without this the next check could not tell a new
  // signal from the old one.
  copyModel->SetPalyAni(false);
  win("copy_id: 1002 difficult: [1]");
  EXPECT_FALSE(copyModel->GetPalyAni());
  EXPECT_EQ(copyModel->GetCopyStar(1002), 3);

  win("copy_id: 2001 difficult: [1, 3]");
  EXPECT_FALSE(copyModel->GetPalyAni());  // it opens no other
  EXPECT_EQ(copyModel->GetRecordLevel(), 1002);
  // Copy 1002 keeps its 3 stars and copy 2001 adds 2, one for each entry in its list.
  EXPECT_EQ(copyModel->GetChapterCopyStar(1), 5);
}

TEST_F(CopyTest, CopiesOpenByTheRecordAndByTheirFunctions) {
  copyModel->SetCopyListData(messageOf<pb::copy::onGetList>(
      "copyList {copy_id: 1012 star: 1} copyList {copy_id: 1999 star: 1} copyList {copy_id: 2001 star: 3}"));
  funcModel->SetFuncSwitch(kRewardFunction);
  for (const auto& [id, open] : std::map<int, bool>{
           {1005, true}, {1013, false}, {2001, false}, {3001, false}, {4001, true}, {4002, false}})
    EXPECT_EQ(copyModel->IsCopyOpen(id), open) << id;
  // The same copy was closed in the loop above; only the second argument differs.
  EXPECT_TRUE(copyModel->IsCopyOpen(1013, true));
  funcModel->SetFuncSwitch(kDevilFunction);
  EXPECT_TRUE(copyModel->IsCopyOpen(4002));
}

TEST_F(CopyTest, DropsAreListedOnceAndByRank) {
  std::vector<std::string> types;
  for (const auto& drop : CopyModel::GetBoxReward(1002)) types.push_back(drop.type);
  EXPECT_THAT(types, ElementsAre("prop", "equip", "equip", "token", "token"));
}

TEST_F(CopyTest, ASweepMergesAllButEquipment) {
  const SweepResult result = CopyService::ReadSweep(messageOf<pb::copy::onHangUp>(R"(
      normalCards {type: "token" id: 1001 cnt: 5} normalCards {type: "equip" id: 101}
      normalCards {type: "token" id: 1003 cnt: 2} normalCards {type: "token" id: 1001 cnt: 7}
      specialCards {type: "equip" id: 101} specialCards {type: "token" id: 1001 cnt: 9})"));
  std::vector<int> counts;
  for (const auto& reward : result.reward_list) counts.push_back(reward.cnt);
  // Token 1001 adds up across both lists, 5 + 7 + 9 = 21, and stands where it first appeared. The
  // two pieces of equipment share an id but remain separate, each with a count of 1 although the
  // message gives none.
  EXPECT_THAT(counts, ElementsAre(21, 1, 2, 1));
}

TEST_F(CopyTest, ASweepIsLimitedByWhatRunsOutFirst) {
  const struct {
    SweepLimits limits;
    int most, suggested;
    std::string noMore, none;
  } cases[] = {
      {{5, 12, 5}, 2, 2, "需要更多的体力", ""},
      {{8, 100, 5}, 8, 5, "已达扫荡次数上限", ""},
      {{0, 100, 5}, 0, 0, "已达扫荡次数上限", "体力不足"},
      {{3, 0, 0}, 3, 3, "已达扫荡次数上限", ""},
      {{5, 100, 10, -1}, 0, 0, "已达挑战次数上限", "挑战次数不足"},
      {{0, 100, 10, 3}, 0, 0, "已达扫荡次数上限", ""},
      {{5, 9, 10, 3}, 0, 0, "需要更多的体力", "体力不足"},
  };
  // In the first case 12 / 5 allows 2 sweeps, fewer than the 5 still permitted. The second allows
  // 8 but suggests 5. A cost of 0, as in the fourth case, must not be divided by, and leaves the
  // count of 3 as the limit.
  for (const auto& [limits, most, suggested, noMore, none] : cases) {
    EXPECT_EQ(std::tuple(limits.most(), limits.suggested(), limits.whyNoMore(), limits.whyNone()),
              std::tuple(most, suggested, noMore, none));
  }
  EXPECT_EQ(levelAfter(1, 20), 2);
}

}  // namespace
