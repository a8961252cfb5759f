/*
 * Fills a list with grids of items, scrolls it, and checks which items stand where and which are
 * newly shown. Items supplies the grid: its update puts the index into the node's tag and notes
 * the new ones in fresh, and its tap compares that tag with the index it is given. Nodes are used
 * again for other places, so tag and index agree only if update ran before the tap. Offsets follow
 * the scroll view: at y = 0 the end of the content is seen, and the top lies at a negative y.
 */
#include "ui/customtableview.h"

#include <gmock/gmock.h>

#include "world.h"

using testing::ElementsAre;

namespace {

// A grid whose items know what they show.
struct Items : UiWorld {
  // The callbacks made by grid() hold this object's address, so it must stay in place as long as
  // the list uses them.
  explicit Items(Size view) : list(CustomTableView::create(view, {})) { scene->addChild(list); }

  CustomTableView::Grid grid(int total, Size item) {
    return {.total = total,
            .size = item,
            .make = [item](const auto&) { return Layer::create(item); },
            .update =
                [this](Node& node, int index, auto& state) {
                  node.setTag(index);
                  // isNew tells an item that has just come to this place from one that is merely
                  // updated again.
                  if (state.isNew) fresh.push_back(index);
                },
            .tap =
                [this](Node& node, int index, auto&) {
                  EXPECT_EQ(node.getTag(), index);
                  tapped = index;
                }};
  }

  // Where the items of a row, from 0, stand on the screen.
  std::vector<Point> places(int row) const {
    std::vector<Point> found;
    // The row must be in view, as cellAt gives null for others. Places at the end of the grid
    // without an item are hidden nodes and are skipped.
    for (const auto& item : list->cellAt(row)->getChildren()) {
      const Rect box = item->getScreenBox();
      if (item->isVisible()) found.push_back({box.x, box.y});
    }
    return found;
  }

  std::shared_ptr<CustomTableView> list;
  std::vector<int> fresh;
  int tapped = 0;
};

}  // namespace

TEST(CustomTableView, LaysItemsOutInRows) {
  Items items({400, 180});
  // Four items of 90 fit into 400, and the 40 left over are shared, so the row begins at 20. Ten
  // items make three rows, of which 180 shows two, so only 0 to 7 are updated.
  items.list->AddCell(items.grid(10, {90, 90}));
  EXPECT_THAT(items.places(0), ElementsAre(Point{20, 90}, Point{110, 90}, Point{200, 90}, Point{290, 90}));
  EXPECT_THAT(items.fresh, ElementsAre(0, 1, 2, 3, 4, 5, 6, 7));
  items.list->setContentOffset({0, 0});
  EXPECT_THAT(items.places(2), ElementsAre(Point{20, 0}, Point{110, 0}));
  EXPECT_EQ(items.list->cellAt(0), nullptr);
  EXPECT_EQ(items.fresh.size(), 10U);

  // Column (150 - 20) / 90 = 1 of row 2 is item 2 * 4 + 1 = 9. Column 2 would be item 10, which
  // does not exist.
  input->tap({150, 45});  // on an item that was made for another place
  EXPECT_EQ(items.tapped, 9);
  input->tap({240, 45});  // and on one that has nothing to show
  EXPECT_EQ(items.tapped, 9);

  auto grid = items.grid(6, {100, 60});
  // atStart puts the row at 0 instead of the middle. With the extra height a row takes 70, so the
  // second of two rows begins at 180 - 2 * 70 = 40.
  grid.atStart = true;
  grid.extraHeight = 10;
  grid.perRow = 3;
  items.list->AddCell(std::move(grid));
  EXPECT_THAT(items.places(1), ElementsAre(Point{0, 40}, Point{100, 40}, Point{200, 40}));
}

TEST(CustomTableView, LaysItemsOutInColumns) {
  Items items({300, 320});
  auto grid = items.grid(7, {100, 100});
  grid.direction = ScrollView::Direction::horizontal;
  items.list->AddCell(std::move(grid));
  // Columns fill from the top. Three items of 100 leave 20 of the 320, hence 10 at the bottom.
  EXPECT_THAT(items.places(1), ElementsAre(Point{100, 210}, Point{100, 110}, Point{100, 10}));
  EXPECT_THAT(items.places(2), ElementsAre(Point{200, 210}));
}

TEST(CustomTableView, ShowsItemsAnewAndStaysWhereItIs) {
  Items items({90, 180});
  items.list->AddCell(items.grid(100, {90, 90}));
  // Ten rows of 90 further down, rows 10 and 11 are in view.
  items.list->setContentOffset(items.list->getContentOffset() + Point{0, 900});
  items.fresh.clear();
  items.list->RefreshOnePane(11);
  items.list->RefreshOnePane(50);  // out of view
  items.list->DoUpdate();
  EXPECT_TRUE(items.fresh.empty());

  // A new total shows the items anew but keeps the distance from the top. The offset itself has to
  // change for that, as the content is now 50 rows shorter.
  items.list->DoUpdate(50);
  EXPECT_THAT(items.fresh, ElementsAre(10, 11));
  items.list->DoUpdate(3);
  EXPECT_NE(items.list->cellAt(2), nullptr);  // the end, as far as there is one
}

TEST(CustomTableView, AReloadShowsTheTopAlsoWhenItFillsFromTheBottom) {
  using enum CustomTableView::FillOrder;
  // Filled from the bottom, the last item, 99, is the one at the top.
  for (const auto& [order, top] : {std::pair{topDown, 0}, {bottomUp, 99}}) {
    Items items({90, 180});
    items.list->AddCell(items.grid(100, {90, 90}));
    items.list->setContentOffset(items.list->getContentOffset() + Point{0, 900});
    items.list->SetVerticalFillOrder(order);
    items.list->ReloadData();
    EXPECT_NE(items.list->cellAt(top), nullptr);
  }
}

TEST(CustomTableView, MakesOnlyWhatIsSeenOfAThousandRows) {
  Items items({90, 180});
  int made = 0;
  auto grid = items.grid(1000, {90, 60});
  grid.make = [&made](const auto&) { return ++made, Layer::create({90, 60}); };
  items.list->AddCell(std::move(grid));
  while (items.list->getContentOffset().y < 0) {
    // Steps of 45 are smaller than a row of 60, so no row is jumped over.
    items.list->setContentOffset({0, std::min(0.0F, items.list->getContentOffset().y + 45)});
  }
  EXPECT_EQ(items.fresh.size(), 1000U);
  // The view of 180 touches at most four rows of 60 at once, two of them in part. Nodes that leave
  // are used again.
  EXPECT_EQ(made, 4);
  // At the end row 999 covers 0 to 60 and row 998 covers 60 to 120.
  input->tap({45, 90});
  EXPECT_EQ(items.tapped, 998);
}

TEST(CustomTableView, AnUpdateMayBeginANewGrid) {
  Items items({400, 180});
  bool now = false;
  auto grid = items.grid(8, {90, 90});
  grid.update = [&](Node&, int, auto&) {
    // The flag is cleared before AddCell, so a new grid is begun only once. The list is still
    // going through the old items at this moment and must not return to them afterwards.
    if (std::exchange(now, false)) items.list->AddCell(items.grid(1, {400, 90}));
  };
  items.list->AddCell(std::move(grid));
  now = true;
  items.list->DoUpdate();
  EXPECT_THAT(items.places(0), ElementsAre(Point{0, 90}));
}
