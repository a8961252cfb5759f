/*
 * Checks the building rules of a fortress from two sides: through the defence requests of a
 * player, and directly on Grid and designFortress. Requests change the fortress kept in the
 * player's state, and the helpers of DefenceRules read stones, action points and buildings back
 * from there. isSound goes over a finished grid on its own, so an error in Grid's checks can't
 * hide itself. The drag test joins both sides, with one grid moved locally and the same moves sent
 * to the server. Ids of buildings are given out in order, and the tests rely on those numbers.
 */
#include "defence.h"

#include <defence.pb.h>

#include <set>

#include "rules.h"
#include "states.h"

using namespace fortress;

namespace {

// Checked cell by cell, without the rules under test.
testing::AssertionResult isSound(const Grid& grid) {
  // Holds the kind that covers each cell. Rows run along the ground and columns count upwards, so
  // a building's width extends over rows and its height over columns.
  std::map<std::pair<int, int>, Kind> cells;
  for (const auto& [uid, building] : grid.buildings()) {
    const auto [row, column] = building.cell;
    const auto [width, height] = building.kind.size();
    // A screen has 15 rows, counted from 1, and a building may not reach across two of them. With
    // width 2, row 14 gives 13/15 and 14/15, both 0, and fits; row 15 gives 14/15 = 0 and 15/15 =
    // 1 and doesn't. Columns 3 to 9 may be built on.
    if (row < 1 || row + width - 1 > 15 * grid.screens() || (row - 1) / 15 != (row + width - 2) / 15 ||
        column < 3 || column + height - 1 > 9)
      return testing::AssertionFailure() << building.kind.id << " is off the grid";
    if (grid.count(building.kind, building.cell.screen()) > building.kind->screen_num)
      return testing::AssertionFailure() << "too many of " << building.kind.id;
    // Walks the area row by row along its width: with width 2, i = 3 is the cell one row on and
    // one column up. An emplace that fails means that another building already covers the cell.
    for (int i = 0; i < width * height; ++i) {
      if (!cells.emplace(std::pair(row + i % width, column + i / width), building.kind).second)
        return testing::AssertionFailure() << building.kind.id << " overlaps";
    }
  }
  // Support needs a pass of its own, because a brick may come later in the list than what stands
  // on it, and the map has to be complete first.
  for (const auto& [uid, building] : grid.buildings()) {
    if (building.kind->floats || building.cell.column == 3) continue;
    // Bricks must lie under the whole width, not just under a part of it. An ID_STAB is refused
    // even on bricks, since it may stand on the ground only, at column 3.
    for (int i = 0; i < building.kind.size().width; ++i) {
      const auto below = cells.find({building.cell.row + i, building.cell.column - 1});
      if (below == cells.end() || below->second != ID_BRICK || building.kind == ID_STAB)
        return testing::AssertionFailure() << building.kind.id << " hangs in the air";
    }
  }
  return testing::AssertionSuccess();
}

struct DefenceRules : Rules {
  std::int64_t stones() { return wealth(*player, "jewel"); }
  int points() { return player->role().cur_activity(); }
  // Returns a copy, which later requests don't change, and throws if there is no building with
  // this uid.
  Building building(int uid) { return fortressOf(*player).buildings().at(Uid{uid}); }
  // Lets time pass for this player alone, by moving the moment he was last seen back instead of
  // advancing the clock.
  void pass(int seconds) { player->seen -= seconds; }
};

}  // namespace

TEST_F(DefenceRules, RefusesWhatMayNotBeBuilt) {
  set("manor.town.level=5 manor.town.jewel=5000 role.cur_activity=9 role.max_activity=9");
  // The order matters, as each success changes what the next requests meet. 1012 may hang at
  // column 5 where 1011 may not, and once it is there, it carries the 1011 at column 7.
  const std::pair<const char*, int> cases[] = {
      {"id=1011 row=1 column=3", status::SUCCESS},
      {"id=1011 row=2 column=3", status::CANT_BUID_HERE},   // taken
      {"id=1011 row=4 column=5", status::CANT_BUID_HERE},   // in the air
      {"id=1011 row=15 column=3", status::CANT_BUID_HERE},  // on two screens
      {"id=1011 row=31 column=3", status::CANT_BUID_HERE},  // the guard's screen
      {"id=1012 row=4 column=9", status::CANT_BUID_HERE},   // too high
      {"id=1012 row=4 column=5", status::SUCCESS},
      {"id=1011 row=5 column=7", status::CANT_BUID_HERE},  // half on the brick
      {"id=1011 row=4 column=7", status::SUCCESS},
      {"id=1011 row=8 column=3", status::DEFENSE_NUM_IN_MAX},  // of the screen
      {"id=1011 row=16 column=3", status::SUCCESS},
      {"id=1011 row=18 column=3", status::DEFENSE_NUM_IN_MAX},  // of the castle
      {"id=1001 row=20 column=3", status::NOT_ENOUGH_JEWEL},
      {"id=1015 row=20 column=3", status::PARAM_WRONG},
      {"id=1002 row=20 column=3", status::PARAM_WRONG},
  };
  for (const auto& [fields, code] : cases) EXPECT_EQ(ask("defence.deploy", fields), code) << fields;
  // Three buildings of 200 and one of 100 leave 4300 stones, and the four together take the points
  // from 9 to 5. Refused requests must cost neither.
  EXPECT_EQ(stones(), 5000 - 3 * 200 - 100);
  EXPECT_EQ(points(), 5);
}

TEST_F(DefenceRules, WorkHoldsAnActionPointUntilItEnds) {
  // The new building gets uid 2, because the player already has number 1.
  ASSERT_EQ(ask("defence.deploy", "id=1011 row=1 column=3"), status::SUCCESS);
  EXPECT_EQ(ask("defence.timeComplete", "monster_id=2"), status::BEFORE_TIME);
  EXPECT_EQ(ask("defence.upgrade", "monster_id=2"), status::IN_UPGRADING);
  EXPECT_EQ(ask("defence.upgrade", "monster_id=1"), status::SUCCESS);
  // The building and the upgrade hold both action points now, so a third piece of work has to wait
  // although its place is free.
  EXPECT_EQ(ask("defence.deploy", "id=1011 row=3 column=3"), status::NOT_ENOUGH_ACTIVITY);
  EXPECT_EQ(ask("defence.cancelUpgrade", "monster_id=1"), status::SUCCESS);
  // The new building cost 200, and 250 stay lost for the cancelled upgrade. The action point does
  // come back, as the count of 2 below shows.
  EXPECT_EQ(stones(), 1000 - 200 - 250);

  pass(60);
  ASSERT_EQ(ask("defence.get", ""), status::SUCCESS);
  EXPECT_EQ(building(2).level, 1);
  EXPECT_EQ(ask("defence.timeComplete", "monster_id=2"), status::SUCCESS);
  EXPECT_EQ(ask("defence.cancelDeploy", "monster_id=2"), status::UPGRADING_FINISHED);
  EXPECT_EQ(points(), 2);

  EXPECT_EQ(ask("defence.upgrade", "monster_id=2"), status::SUCCESS);
  // Ends the work at once for 15 gold, with no time passed in between.
  EXPECT_EQ(ask("defence.costComplete", "monster_id=2"), status::SUCCESS);
  EXPECT_EQ(building(2).level, 2);
  EXPECT_EQ(wealth(*player, "gold"), 100 - 15);
  // Level 2 is as far as this castle's level lets the building go.
  EXPECT_EQ(ask("defence.upgrade", "monster_id=2"), status::TOWN_LEVEL_LOW);
}

TEST_F(DefenceRules, TheRepositoryGivesBackOnlyWhatItGot) {
  applyState(*player, "midgame");
  ASSERT_EQ(ask("defence.upgrade", "monster_id=3"), status::TOWN_LEVEL_LOW);
  ASSERT_EQ(ask("defence.upgrade", "monster_id=6"), status::SUCCESS);
  ASSERT_EQ(ask("defence.MoveToRep", "screen=1"), status::SUCCESS);
  // The building whose upgrade has just begun stays where it is, so the order of the two requests
  // before this matters.
  EXPECT_EQ(fortressOf(*player).buildings().size(), 2);  // the box, and the goblin at work
  // What is asked for must match a stored piece in both id and level. The 1012 of level 3 exists
  // once: it returns as a new building, uid 7, with its level kept, and a second request finds
  // none.
  EXPECT_EQ(ask("defence.DeployFromRep", "id=1013 level=7 row=1 column=3"), status::PARAM_WRONG);
  EXPECT_EQ(ask("defence.DeployFromRep", "id=1012 level=3 row=1 column=3"), status::SUCCESS);
  EXPECT_EQ(building(7).level, 3);
  EXPECT_EQ(ask("defence.DeployFromRep", "id=1012 level=3 row=1 column=5"), status::PARAM_WRONG);
}

TEST_F(DefenceRules, OnlyTrapsAreUsedUp) {
  applyState(*player, "midgame");
  // Building 3 is no trap and stays. Building 5 is one, and the second call finds it gone.
  EXPECT_FALSE(useUpTrap(*player, 3));
  EXPECT_TRUE(useUpTrap(*player, 5));
  EXPECT_FALSE(useUpTrap(*player, 5));
}

TEST_F(DefenceRules, DesignsKeepTheRulesAndDiffer) {
  for (int castle = 1; castle <= 10; ++castle) {
    std::set<std::string> looks;
    for (int seed = 0; seed < 20; ++seed) {
      const Grid grid = designFortress(castle, seed);
      ASSERT_TRUE(isSound(grid));
      // The same castle and seed must give the same fortress again.
      EXPECT_EQ(grid.buildings(), designFortress(castle, seed).buildings());
      // One box for each screen.
      EXPECT_EQ(grid.count(Kind(ID_BOX)), screensOf(castle));
      // Puts the wire form of all buildings together, so that two designs count as alike only if
      // they would be sent alike. Out of 20 seeds at least 12 must look different.
      std::string look;
      for (const auto& [uid, built] : grid.buildings()) {
        EXPECT_LE(grid.count(built.kind), built.kind.allowance(castle));
        EXPECT_LE(built.kind.at(built.level).town_level, castle);
        look += toWire(built).SerializeAsString();
      }
      looks.insert(look);
    }
    EXPECT_GE(looks.size(), 12) << castle;
  }
}

// The editor's half is a grid of its own, dragged on as the editor does. The server hears of every drop.
TEST_F(DefenceRules, RandomDragsLeaveASoundFortressThatBothSidesAgreeOn) {
  set("manor.town.level=7");
  Grid client = designFortress(7, 1);
  // Both sides start from the same design, so a uid means the same building on either of them.
  setFortress(*player, client);
  Random random(2);
  std::map<Move, int> verdicts;
  for (int drag = 0; drag < 10'000; ++drag) {
    // Relies on the uids running from 0 without gaps, and on no drag adding or removing a
    // building; otherwise find() could come back with nothing to lift.
    const int uid = random(static_cast<double>(client.buildings().size()));
    Building& lifted = *client.find(Uid{uid});
    // The wish may lie outside the grid on any side. clampDrag draws it in first, as it depends on
    // the kind and on the screen it was lifted from.
    const Cell target = client.clampDrag(lifted.kind, lifted.cell.screen(), {random(-3, 50), random(-1, 11)});
    const Move verdict = client.checkMove(lifted, target);
    ++verdicts[verdict];
    // Every allowed move must be sent, or the two fortresses would drift apart. Of the others, one
    // drag in ten is enough to see that the server refuses them too.
    if (verdict != Move::allowed && drag % 10 != 0) continue;
    const int code = ask("defence.updateMonsterPos", "monster_id=" + std::to_string(uid) +
                                                         " row=" + std::to_string(target.row) +
                                                         " column=" + std::to_string(target.column));
    // A drop on the old place moves nothing but still counts as a success for the server.
    ASSERT_EQ(code == status::SUCCESS, verdict == Move::allowed || verdict == Move::samePlace);
    // lifted refers into the client's grid, so this is the move itself. It comes after the check,
    // which needs the old place.
    if (verdict == Move::allowed) lifted.cell = target;
    ASSERT_TRUE(isSound(client));
  }
  // Each of the five verdicts has to come up, or the drags would have left a rule untried.
  EXPECT_EQ(verdicts.size(), 5);
  EXPECT_GT(verdicts[Move::allowed], 500);  // enough of them really move something
  EXPECT_EQ(fortressOf(*player).buildings(), client.buildings());
}

TEST_F(DefenceRules, TheBoxAndTheSpikesSnapBack) {
  const Grid grid(3);
  // The box stays on the screen it was lifted from: row 20 belongs to screen 2, so on screen 1 it
  // snaps back to 13, and row 9 becomes 17 for a box of screen 2. Columns 1 and 12 are drawn in to
  // 3 and 8.
  EXPECT_EQ(grid.clampDrag(Kind(ID_BOX), 1, {20, 1}), (Cell{13, 3}));
  EXPECT_EQ(grid.clampDrag(Kind(ID_BOX), 2, {9, 12}), (Cell{17, 8}));
  // Three screens end at row 45, so row 60 is drawn in, and the column falls to the ground,
  // whatever was wished for.
  EXPECT_EQ(grid.clampDrag(Kind(ID_STAB), 3, {60, 7}), (Cell{41, 3}));
}

TEST_F(DefenceRules, BeastsGrowUpToTheCastlesLevel) {
  applyState(*player, "veteran");
  set("manor.town.level=2");
  // Names the same beast twice. The request is refused as a whole: beast 104 is still there below,
  // where only the level stands in the way.
  EXPECT_EQ(ask("defence.upgradeBeast", R"({"target": 101, "sub": [104, 104]})"), status::PARAM_WRONG);
  EXPECT_EQ(ask("defence.upgradeBeast", R"({"target": 101, "sub": [103]})"), status::SUCCESS);
  EXPECT_EQ(reply, Json::parse(R"({"exp": 8500, "level": 2})"));
  EXPECT_EQ(ask("defence.upgradeBeast", R"({"target": 101, "sub": [104]})"), status::BEAST_LEVEL_IN_MAX);
}
