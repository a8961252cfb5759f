/*
 * Checks the giant's model and the states of its stage list. Each test pushes a star and five
 * condition ids into the model, then reads back what is derived from them.
 */
#include <giant.pb.h>

#include "../valueobject/records.h"
#include "modules/juexing/interface/stagelist.h"
#include "modules/juexing/juexing_m.h"

using testing::ElementsAre;

namespace {

struct GiantModelTest : Records {
  GiantModelTest() {
    owner.make<zarn::Facade>();
    owner.make<GiantModel>();
  }

  static void push(int star, const std::vector<int>& conditions) {
    pb::giant::Info info;
    info.set_star(star);
    info.mutable_conditions()->Add(conditions.begin(), conditions.end());
    giantModel->UpdateGiant(info);
  }

  static std::vector<int> states() {
    std::vector<int> all;
    for (int stage = 1; stage <= 5; ++stage) all.push_back(StageList::stateOf(stage, *giantModel->GetVo()));
    return all;
  }
};

TEST_F(GiantModelTest, KnowsTheStageAndTheGradesThatHaveRows) {
  EXPECT_FALSE(giantModel->CanChange());
  EXPECT_FALSE(giantModel->CanUpgrade());

  push(1, {1002, 2003, 3009, 4000, 5001});
  EXPECT_EQ(giantModel->duration(), 12);
  // An id is 1000 times the item plus the grade, so 2003 is grade 3 of item 2. The items below
  // have no row for their pushed id: they have no current condition, and their next is grade 1.
  EXPECT_EQ(giantModel->GetCurrentCondVo(APPRAISAL_STRENGTHEN)->id, 2003);
  for (const int item : {APPRAISAL_GEMS, APPRAISAL_ENCHANT}) {
    EXPECT_FALSE(giantModel->GetCurrentCondVo(item));
    EXPECT_EQ(giantModel->GetNextCondVo(item)->id, 1000 * item + 1);
  }
}

TEST_F(GiantModelTest, TheStageListWantsExactGrades) {
  push(2, {1003, 2003, 3003, 4003, 5003});
  EXPECT_THAT(states(), ElementsAre(1, 2, 1, 3, 3));
  push(1, {1003, 2002, 3002, 4002, 5002});
  // One item is at grade 3 and four are at grade 2. That uneven set gives stage 2 state 3, not the
  // 1 that stage 3 got from equal grades.
  EXPECT_THAT(states(), ElementsAre(2, 3, 3, 3, 3));
}

}  // namespace
