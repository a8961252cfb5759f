/*
 * Checks that functions open at their threshold and not before, and that requests behind a closed
 * function are refused. One test walks through every group of the unlock table and sets the player
 * just below and then on its condition, while the other sends the same requests to a beginner and
 * to a veteran.
 */
#include "func.h"

#include <copy.pb.h>

#include <set>

#include "data/unlock.h"
#include "rules.h"
#include "states.h"

namespace {

struct Unlocks : Rules {
  // Puts the player just before what opens the group, or on it.
  void approach(const data::FunctionOpenRow& group, bool reached) {
    // Taken off each condition: 0 puts the player on the threshold, 1 just below it.
    const int missing = reached ? 0 : 1;
    game->change([&] {
      // Functions already recorded as open would otherwise stay open in the round that must find
      // them closed.
      player->role().clear_func();
      // A group without a guide step gets step 1, so that progress in the tutorial doesn't open
      // it.
      player->role().set_guide(group.guide_step > 0 ? group.guide_step - missing : 1);
      player->manor().mutable_town()->set_level(std::max(1, group.manor_level - missing));
      auto& list = player->get<pb::copy::onGetList>();
      // Leaves one copy in the list, the one that the group asks for, with 1 star when it is
      // reached and 0 when it isn't.
      list.Clear();
      auto& copy = *list.add_copylist();
      copy.set_copy_id(group.finish_copy);
      copy.set_star(1 - missing);
    });
  }
};

TEST_F(Unlocks, EachFunctionOpensWithItsCopyCastleLevelOrStep) {
  std::set<int> opened;
  for (const auto& group : data::function_open()) {
    for (const bool reached : {false, true}) {
      approach(group, reached);
      for (const int function : group.func) EXPECT_EQ(isOpen(*player, function), reached) << function;
    }
    opened.insert(group.func.begin(), group.func.end());
  }
  // Guards against a table that has lost rows, for which the loop alone would still pass.
  EXPECT_EQ(opened.size(), 50);
}

TEST_F(Unlocks, NothingIsGivenBeforeItsFunctionOpens) {
  const struct {
    const char *name, *fields;
    int refusal;
  } requests[] = {{"plunder.match", "", status::PLUNDER_MATCH},
                  {"viscosity.accept7Login", "id=1", status::FAIL},
                  {"viscosity.acceptEnergy", "", status::FAIL},
                  {"gift.Active", "gift_code=WELCOME", status::FAIL},
                  {"copy.GetStarReward", "id=1011", status::FAIL}};
  // A beginner has neither a recorded function nor a guide step that would open one. The same
  // requests, unchanged, must succeed for the veteran below.
  player->role().clear_func();
  player->role().set_guide(1);
  for (const auto& [name, fields, refusal] : requests) EXPECT_EQ(ask(name, fields), refusal) << name;
  applyState(*player, "veteran");
  for (const auto& [name, fields, refusal] : requests) EXPECT_EQ(ask(name, fields), status::SUCCESS) << name;
}

}  // namespace
