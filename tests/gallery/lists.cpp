/*
 * Builds one scene of scrolling views: three tables, a long text and a list of mixed sizes. A
 * table asks for its rows through callbacks: fill builds a cell when it is new and otherwise only
 * rewrites its text, so a thousand rows need no thousand sets of nodes. The helper table sets up
 * the callbacks, and show puts a view on a dark ground with its caption.
 */
#include "engine/director.h"
#include "engine/spare/listview.h"
#include "engine/tableview.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"

namespace {

constexpr Color kText{255, 242, 210};

// A row with a text, and a button that keeps its tap from the row.
void fill(const TableView::Filling& filling) {
  const Size size = filling.cell->getContentSize();
  // A cell that is used again already has its children; adding them once more would stack them up.
  if (filling.created) {
    auto ground = galleryPanel("ui_bg_inside02.png", {size.width - 4, size.height - 4});
    ground->setPosition(size.width / 2, size.height / 2);
    // Tag 1 is how the highlight callbacks find the ground again, and order -1 keeps it behind the
    // text.
    filling.cell->addChild(ground, -1, 1);
    auto text = Label::create("", {.size = 16, .color = kText});
    text->setAnchor({0, 0.5});
    text->setPosition(12, size.height / 2);
    text->setName("text");
    filling.cell->addChild(text);
    // Narrow cells have no room for the button: those of the sideways table are 110 wide and get
    // only the text.
    if (size.width > 150) {
      auto buy = galleryButton("buy", {54, 32});
      buy->setPosition(size.width - 38, size.height / 2);
      filling.cell->addChild(buy);
    }
  }
  // Done for new and reused cells alike, as a reused one still shows its former row. Index 0 reads
  // as row 1.
  filling.cell->get<Label>("text")->setString("第" + std::to_string(filling.index + 1) + "行");
}

std::shared_ptr<TableView> table(Size view, Size cell, ScrollView::Direction direction) {
  auto table = TableView::create(view, cell, direction);
  table->onCount = [] { return 1000; };
  table->onCell = fill;
  const auto tint = [](Color color) {
    return [color](const TableView::Cell& touched) { touched->getChildByTag(1)->setColor(color); };
  };
  table->onHighlight = tint({255, 214, 120});
  table->onUnhighlight = tint({});
  // Comes last, since the count and the cells are taken from the callbacks above.
  table->reload();
  return table;
}

void show(Scene& scene, const std::shared_ptr<ScrollView>& view, Point corner, const std::string& caption) {
  const Size size = view->getContentSize();
  auto ground = ColorLayer::create({0, 0, 0, 70}, size);
  ground->setPosition(corner);
  scene.addChild(ground);
  // An empty node in the middle of the lower edge carries the caption, as the view is placed by
  // its corner and not by its centre.
  exhibit(scene, Node::create(), corner + Point{size.width / 2, 0}, caption, 14);
  view->setPosition(corner);
  scene.addChild(view);
}

}  // namespace

std::shared_ptr<Scene> galleryLists() {
  auto scene = galleryStage("列表 Lists");
  const float column = director->getSize().width / 3;
  using enum ScrollView::Direction;

  show(*scene, table({column - 24, 260}, {column - 24, 48}, vertical), {12, 180}, "a table of 1,000 rows");

  auto upwards = table({column - 24, 260}, {column - 24, 48}, vertical);
  upwards->setFromBottom(true);
  // The helper has already filled the table from the top, so it is filled anew after the change of
  // direction.
  upwards->reload();
  upwards->setContentOffset({0, 0});
  show(*scene, upwards, {column + 12, 180}, "filled from the bottom");

  auto letter = ScrollView::create({column - 24, 260});
  std::string words;
  for (int i = 0; i < 6; ++i) words += "勇士，欢迎来到这片大陆！建造要塞、招募佣兵，然后出发冒险。\n\n";
  // The view is column - 24 wide, so this width and the x of 8 leave a margin of 8 on both sides.
  // The height of 0 leaves it to the text, whose measured size then sets how far the view scrolls.
  auto text = Label::create(words, {.size = 16, .color = kText, .box = {column - 40, 0}});
  text->setAnchor({0, 0});
  text->setPosition(8, 0);
  letter->getContent()->addChild(text);
  letter->setScrollSize(text->getContentSize());
  show(*scene, letter, {2 * column + 12, 180}, "a text longer than its view");

  show(*scene, table({1.5F * column - 24, 100}, {110, 100}, horizontal), {12, 40},
       "a table that scrolls sideways");

  auto list = ListView::create({1.5F * column - 24, 100}, horizontal);
  list->setItemGap(8);
  for (int i = 0; i < 20; ++i) {
    // Gives sides of 40, 94, 76 and 58 in turn, which all fit the list's height of 100.
    const float side = 40 + static_cast<float>(i * 7 % 4) * 18;
    list->addItem(galleryPanel("ui_bg03.png", {side, side}, std::to_string(i + 1)));
  }
  show(*scene, list, {1.5F * column + 12, 40}, "a list of items of any size");
  return scene;
}
