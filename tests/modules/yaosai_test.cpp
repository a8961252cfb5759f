/*
 * Checks the fortress editor: which buildings of a server reply are accepted, when their timers
 * end, what locks a brick, which cards are picked for an upgrade, and how a dragged building marks
 * the space it excludes. The model tests fill DefenceModel or a bare Grid with buildings from a
 * small helper. The last test works on a DragLayer and puts its own building table in front of the
 * shipped one.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "../proxy/world.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/yaosai/interface/draglayer.h"
#include "modules/yaosai/yaosai_m.h"

using namespace fortress;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct DefenceModelTest : testing::Test, UiWorld {
  DefenceModelTest() {
    owner.make<zarn::Facade>();
    owner.make<RoleModel>();
    owner.make<ManorModel>();
    owner.make<DefenceModel>();
  }

  // By default a finished building of level 1. A remain above 0 means that its timer is still
  // running.
  static Building building(int uid, int kind, Cell cell, int level = 1, int remain = 0) {
    return {Uid{uid}, Kind(kind), level, cell, remain};
  }
};

}  // namespace

TEST_F(DefenceModelTest, SkipsBadEntriesAndForgetsWhatTheNextReplyLacks) {
  // Entries 4 and 5 lie beyond the grid, and entry 3 comes after the trap right beside it has been
  // placed. A bad entry is left out by itself, so the dragon at the end still gets in.
  defenceModel->InitDefence({.buildings = {building(1, ID_BOOM_TRAP, {4, 3}), building(2, 1002, {6, 3}),
                                           building(3, ID_SPIDER, {3, 3}), building(4, ID_SPIDER, {900, 3}),
                                           building(5, ID_SPIDER, {8, -2}), building(6, ID_DRAGON, {8, 5})}});
  EXPECT_THAT(defenceModel->grid().buildings(), ElementsAre(testing::Key(Uid{1}), testing::Key(Uid{6})));

  // This reply lacks the trap, so its cell must be free for another one.
  defenceModel->InitDefence({.buildings = {building(6, ID_DRAGON, {8, 5})}});
  EXPECT_TRUE(defenceModel->grid().getPlaceState(Kind(ID_BOOM_TRAP), {4, 3}));
}

TEST_F(DefenceModelTest, ATimerEndsOnceAlsoAfterClosing) {
  // Building 1 has one tick left and building 2 has two, so they end on successive ticks.
  defenceModel->InitDefence(
      {.buildings = {building(1, ID_SPIDER, {1, 3}, 0, 1), building(2, ID_BOX, {5, 3}, 2, 2)}});
  EXPECT_THAT(defenceModel->tick(), ElementsAre(Uid{1}));
  // Closing the editor must not stop the timers: building 2 still ends on the next tick, and its
  // level goes from 2 to 3 just once.
  defenceModel->clearEditor();
  EXPECT_THAT(defenceModel->tick(), ElementsAre(Uid{2}));
  EXPECT_THAT(defenceModel->tick(), IsEmpty());
  EXPECT_EQ(defenceModel->grid().find(Uid{2})->level, 3);
}

TEST_F(DefenceModelTest, ABalloonBesideATrapDoesNotUnlockTheirBrick) {
  Grid grid;
  const Building brick = building(1, ID_BRICK, {4, 3});
  grid.add(brick);
  grid.add(building(2, ID_BOOM_BALLOON, {4, 5}));
  EXPECT_FALSE(grid.isLocked(brick));
  // The balloon was added first and doesn't lock the brick. The trap next to it does, so the check
  // may not stop at the first building it meets.
  grid.add(building(3, ID_BOOM_TRAP, {5, 5}));
  EXPECT_TRUE(grid.isLocked(brick));
}

TEST_F(DefenceModelTest, ChoosesTheCheapestMaterialsButNeverTheGuardOrARedCard) {
  constexpr int kGray = 1012, kGreen = 1001, kRed = 1014;
  // Card 1 is the one to upgrade, card 2 the guard and card 3 red, which leaves 4 and 5. The gray
  // one is taken before the green one despite its higher level, and 0 marks a slot left empty.
  defenceModel->setUserGuardCardTable(
      {{1, kGray}, {2, kGray}, {3, kRed}, {4, kGreen, 1, 350}, {5, kGray, 2}});
  defenceModel->setUserDeployGuard(2);
  defenceModel->getUpgradeCardTable().mainCard = 1;
  defenceModel->SetAutoCardMaterial();
  EXPECT_THAT(defenceModel->getUpgradeCardTable().minorCard, ElementsAre(5, 4, 0));
  // Card 5 counts with the base value of its kind, card 4 with the 350 it was given.
  EXPECT_EQ(defenceModel->getMaterialExp(), data::defense_beast_base_info().find(kGray)->base_exp + 350);
}

TEST(DragLayer, MarksWhatAKindExcludes) {
  const GameWorld world;
  const TemporaryFolder patch;
  std::filesystem::create_directories(patch / "resource/data");
  // The rows exclude 3 by 2 and 3 by 0 cells. The stream is a temporary, so the file is closed and
  // complete when this statement ends.
  std::ofstream(patch / "resource/data/defense.json") << R"([
    {"id": 1005, "name": "", "desc": "", "icon": "", "screen_num": 1, "child": [904],
      "occupy_space": {"width": 1, "height": 1}, "exclude_space": {"width": 3, "height": 2}},
    {"id": 1006, "name": "", "desc": "", "icon": "", "screen_num": 1, "child": [905],
      "occupy_space": {"width": 1, "height": 1}, "exclude_space": {"width": 3, "height": 0}}])";
  // Has to happen before the layer looks up a kind, so that these rows are found ahead of the
  // shipped ones.
  files->insertSearchPath(patch);

  DragLayer layer;
  const auto marker = layer.find("excludeSpaceSprite");
  layer.dress({{.kind = Kind(ID_BOOM_BALLOON), .cell = {1, 3}}}, true, {});
  EXPECT_TRUE(marker->isVisible());
  // The building takes up one cell, so the ratio of marker to layer is the excluded size in cells.
  EXPECT_NEAR(marker->getContentSize().width / layer.getContentSize().width, 3, 0.2);
  EXPECT_NEAR(marker->getContentSize().height / layer.getContentSize().height, 2, 0.2);
  // A height of 0 excludes nothing, whatever the width. The same layer is used again, so the
  // marker from before has to disappear.
  layer.dress({{.kind = Kind(ID_FOLLOW_BALLOON), .cell = {1, 3}}}, true, {});
  EXPECT_FALSE(marker->isVisible());
}
