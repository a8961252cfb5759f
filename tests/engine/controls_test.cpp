/*
 * Drives the input box, lists, menus and windows as a player would: taps, drags, typed text and
 * keys go in through the input object, frames pass through the director, and the tests look at
 * what the controls show and report. Several handlers remove the very control that calls them, to
 * check that a control survives its own calls. Weak handles then tell whether it is gone. The
 * helpers addTable and drag serve the table tests and the window test alike.
 */
#include <gtest/gtest.h>

#include "engine/editbox.h"
#include "engine/keys.h"
#include "engine/spare/listview.h"
#include "engine/sprite.h"
#include "engine/stepper.h"
#include "engine/tableview.h"
#include "world.h"

TEST(EditBox, CountsCharactersAndKeepsTheKeyboardUntilTheEnd) {
  World world;
  std::string events;
  const auto box = EditBox::create({200, 40});
  box->setPosition(400, 240);
  box->setMaxLength(6);
  // Writes an event as the letter at its number: 0 is b, 1 is e, 2 is c and 3 is the dot.
  box->onEvent = [&](EditBox::Event event) { events += "bec."[static_cast<int>(event)]; };
  world.scene->addChild(box);
  input->type("unheard");
  input->tap({400, 240});
  input->type("勇\n士");
  input->compose("jian");
  input->key(Key::backspace, true);  // belongs to the input method
  EXPECT_EQ(box->getText(), "勇士");
  // Two characters are there and the limit is six, so four of these six fit. Counted in bytes, the
  // limit would already have been reached by the first two.
  input->type("剑圣ab来了");
  input->compose({});
  EXPECT_EQ(box->getText(), "勇士剑圣ab");
  // Backspace takes the b, remove takes the first character from the front, and after one step to
  // the right backspace takes the second, which leaves three.
  for (const int key : {Key::backspace, Key::home, Key::remove, Key::right, Key::backspace})
    input->key(key, true);
  EXPECT_EQ(box->getText(), "剑圣a");
  input->key(Key::enter, true);
  input->type("unheard");
  input->tap({400, 240});
  input->tap({10, 10});
  input->tap({400, 240});
  // Removed while it has the keyboard, the box reports no end: the events stop at the last b, and
  // the text typed next goes nowhere.
  box->removeFromParent();
  input->type("unheard");
  EXPECT_EQ(box->getText(), "剑圣a");
  // The five c are two typed texts and three deletions. Enter gives the e and the dot, while a tap
  // elsewhere gives just an e.
  EXPECT_EQ(events, "bccccce.beb");
}

TEST(EditBox, TakesWhatIsNotSettledWhenItEnds) {
  World world;
  std::string events;
  const auto button = TouchLayer::create();
  button->onBegan = [](const Touch&) { return true; };
  button->onEnded = [&](const Touch&) { events += "t"; };
  world.scene->addChild(button);
  struct Row {
    bool masked;
    std::size_t most;
    std::string text, events;  // the taps on the button count only if nothing was lost
  };
  // With room for four, the two open characters are taken when the box ends, as a second c. With
  // room for three, one of them is lost, and a masked box takes neither; in both cases the two
  // taps beside the box don't reach the button.
  for (const auto& [masked, most, text, heard] :
       {Row{false, 4, "大家好啊", "bccett"}, {false, 3, "大家好", "bcce"}, {true, 4, "大家", "bce"}}) {
    events.clear();
    const auto box = EditBox::create({200, 40});
    box->setPosition(400, 240);
    box->setMaxLength(most);
    box->setMasked(masked);
    box->onEvent = [&](EditBox::Event event) { events += "bec."[static_cast<int>(event)]; };
    world.scene->addChild(box);
    input->tap({400, 240});
    input->compose("大家好啊");
    input->compose("好啊");  // the method settles a part
    input->type("大家");
    // A tap on the box that is already in use starts nothing anew, so no second b is expected.
    input->tap({400, 240});
    input->tap({10, 10});
    input->tap({10, 10});
    EXPECT_EQ(box->getText(), text);
    EXPECT_EQ(events, heard);
    box->removeFromParent();
  }
}

namespace {

// A table of 30-point rows, 300 high; each new cell gets one child.
std::shared_ptr<TableView> addTable(Node& parent, int& created) {
  // The calls below keep a reference to the caller's counter, so that must live as long as the
  // table does.
  const auto table = TableView::create({200, 300}, {200, 30});
  table->onCount = [] { return 1000; };
  table->onCell = [&](const TableView::Filling& filling) {
    created += filling.created;
    if (filling.created) filling.cell->addChild(Node::create());
    // A cell that is used again brings its child along. Adding one at each filling would pile them
    // up, while the tag has to be set every time because the cell now stands for another row.
    EXPECT_EQ(filling.cell->getChildren().size(), 1U);
    filling.cell->getChildren()[0]->setTag(filling.index);
  };
  parent.addChild(table);
  table->reload();
  return table;
}

// Moves one finger in equal parts, one frame for each, so the number of frames sets the speed: 110
// points in 60 frames are under 2 a frame, in 5 frames 22. No frame passes between the last move
// and the release.
void drag(Point from, Point way, int frames) {
  input->begin(0, from);
  for (int i = 1; i <= frames; ++i) {
    input->move(0, from + way * (static_cast<float>(i) / static_cast<float>(frames)));
    director->step();
  }
  input->end(0, from + way);
}

}  // namespace

TEST(TableView, KeepsOnlyCellsInViewAndReusesThem) {
  World world;
  int created = 0;
  const auto table = addTable(*world.scene, created);
  // A thousand rows of 30 are 30000 high, and y grows upwards. The table starts at its upper end,
  // so its lower edge lies at 300 - 30000, and row 0 takes the topmost 30 points, from 29970.
  EXPECT_EQ(table->getContentOffset().y, 300 - 30'000);
  EXPECT_EQ(table->cellAt(0)->getPosition().y, 29'970);
  EXPECT_TRUE(table->cellAt(9) && !table->cellAt(10));
  table->setContentOffset({0, 0});
  EXPECT_TRUE(table->cellAt(999) && !table->cellAt(989));
  EXPECT_EQ(table->cellAt(999)->getChildren()[0]->getTag(), 999);
  // Twenty different rows were shown, ten at each end, yet ten cells in view and one to spare must
  // be enough.
  EXPECT_LE(created, 11);

  table->setFromBottom(true);
  table->reload();  // shows the upper end, where the last cell lies now
  EXPECT_EQ(table->cellAt(999)->getPosition().y, 29'970);
  table->setDirection(ScrollView::Direction::horizontal);
  table->setCellSize({50, 300});
  table->reload();
  EXPECT_EQ(table->cellAt(3)->getPosition(), (Point{150, 0}));
  // Four cells of 50 fill the width of 200, so cell 4 begins just outside.
  EXPECT_FALSE(table->cellAt(4));
}

TEST(TableView, MayBeReloadedAndRemovedByItsOwnCalls) {
  World world;
  int created = 0;
  const auto make = [&] {
    World::pass(0.3);  // else the next touch would belong to the last table
    return Weak<TableView>(addTable(*world.scene, created));
  };
  const auto touched = make();
  // The handler holds the table by a weak handle. A shared pointer in it would make the table own
  // itself, and it could never go.
  touched->onTouched = [=](const TableView::Cell&) {
    touched->reload();
    touched->removeFromParent();
  };
  input->tap({50, 50});
  EXPECT_FALSE(touched);
  const auto flying = make();
  drag({50, 50}, {0, 100}, 3);
  // Set after the finger has let go, so that the first call comes from the table's own flight. For
  // the next table it is set before the drag, and the finger goes on moving after the table has
  // gone.
  flying->onScroll = [=] { flying->removeFromParent(); };
  World::pass(0.1);
  EXPECT_FALSE(flying);
  const auto dragged = make();
  dragged->onScroll = [=] { dragged->removeFromParent(); };
  drag({50, 50}, {0, 100}, 3);
  EXPECT_FALSE(dragged);
}

TEST(ScrollView, FollowsTheFingerFliesAndSpringsBack) {
  World world;
  int created = 0;
  const auto table = addTable(*world.scene, created);
  const float top = table->getContentOffset().y;
  const auto offset = [&] { return table->getContentOffset().y - top; };

  drag({50, 50}, {0, 110}, 60);  // slow: stays where it was let go
  // The finger moves 110 points but the table about 100: the first ten or so pass before it
  // follows.
  EXPECT_NEAR(offset(), 100, 2);
  World::pass(0.5);
  EXPECT_LT(offset(), 140);
  const float before = offset();
  drag({50, 50}, {0, 110}, 5);  // quick: flies on
  World::pass(3);
  EXPECT_GT(offset(), before + 300);
  const float rest = offset();
  EXPECT_EQ(rest, std::round(rest));
  World::pass(1);
  EXPECT_EQ(offset(), rest);

  table->scrollToStart();
  drag({50, 280}, {0, -200}, 30);  // beyond the end it follows less and less
  EXPECT_LT(offset(), -20);
  // Were it to follow fully, it would be near -190.
  EXPECT_GT(offset(), -110);
  World::pass(1);
  EXPECT_EQ(offset(), 0);
  // Once at rest it must leave no timer running.
  EXPECT_EQ(timers->count(), 0U);

  drag({50, 280}, {0, -200}, 30);
  // The touch comes while the table is on its way back and must not stop the return for good.
  input->tap({50, 50});  // doesn't leave it hanging there
  World::pass(1);
  EXPECT_EQ(offset(), 0);

  table->setScale(0.5);  // as in a window on a narrow screen: the row stays under the finger
  drag({50, 20}, {0, 110}, 60);
  // At half size, 100 points on the screen are 200 within the table.
  EXPECT_NEAR(offset(), 200, 4);
}

TEST(ListView, StacksItemsAndKeepsItsPlaceWhenMoreCome) {
  World world;
  const auto list = ListView::create({100, 100});
  world.scene->addChild(list);
  list->setItemGap(10);
  for (const float height : {20, 30, 40}) list->addItem(Layer::create({100, height}));
  const auto top = [&](std::size_t item) {
    return list->getContent()->getChildren()[item]->getScreenBox().top();
  };
  EXPECT_EQ(top(0), 100);
  // The first item takes 20 and the gap 10, so the second begins at 70; after its 30 and another
  // gap the third begins at 30.
  EXPECT_EQ(top(2), 30);
  list->setContentOffset(list->getContentOffset() + Point{0, 5});
  list->addItem(Layer::create({100, 50}));
  EXPECT_EQ(top(0), 105);
  list->removeItem(0);
  // The item that was second is now the first and moves up to the same place, 5 points above the
  // edge.
  EXPECT_EQ(top(0), 105);
  list->removeAllItems();  // what comes next isn't scrolled away
  list->addItem(Layer::create({100, 20}));
  EXPECT_EQ(top(0), 100);
}

TEST(RadioMenu, KeepsOneItemSelected) {
  World world;
  const auto menu = RadioMenu::create();
  std::vector<std::shared_ptr<MenuItem>> items;
  for (int i = 0; i < 3; ++i) items.push_back(MenuItem::create(Layer::create({40, 40})));
  for (const auto& item : items) menu->addChild(item);
  menu->alignItemsHorizontally(0);
  menu->setPosition(60, 20);
  menu->choose(*items[0]);
  world.scene->addChild(menu);
  const auto selected = [&] {
    std::string marks;
    for (const auto& item : items) marks += item->isSelected() ? 'x' : '-';
    return marks;
  };
  input->tap({60, 20});
  EXPECT_EQ(selected(), "-x-");
  for (const float x : {60, 100}) {  // let go beside the item: nothing changes
    // The three items are 40 wide and centred about 60, so the touch begins once on the selected
    // item and once on another.
    input->begin(0, {x, 20});
    input->move(0, {x, 200});
    input->end(0, {x, 200});
    EXPECT_EQ(selected(), "-x-");
  }
}

TEST(Stepper, StaysWithinItsRange) {
  World world;
  auto stepper = Stepper::create(Layer::create({40, 40}), Layer::create({40, 40}));
  stepper->setPosition(40, 20);
  stepper->setRange(1, 3);
  int changes = 0;
  stepper->onChange = [&](const Stepper&) { ++changes; };
  world.scene->addChild(stepper);
  for (int i = 0; i < 5; ++i) input->tap({60, 20});
  EXPECT_EQ(stepper->getValue(), 3);
  input->tap({20, 20});
  EXPECT_EQ(stepper->getValue(), 2);
  // Two steps up from 1 and one down are three changes; the three taps at the upper limit report
  // nothing.
  EXPECT_EQ(changes, 3);

  // Gives up the test's own pointer, so that the scene holds the stepper and the handler below can
  // really end it.
  const Weak<Stepper> closing = std::exchange(stepper, nullptr);
  closing->onChange = [&](const Stepper& changed) {
    world.scene->removeAllChildren();
    // Read after the stepper has left the scene: it has to last until its handler returns. From
    // here on the variable holds the value, not a count.
    changes = changed.getValue();
  };
  input->tap({20, 20});
  EXPECT_EQ(changes, 1);
  EXPECT_FALSE(closing);
}

namespace {
// Gathers a node and everything below it by weak pointers, since shared ones would keep alive what
// the test expects to be gone.
void collect(const std::shared_ptr<Node>& node, std::vector<std::weak_ptr<Node>>& all) {
  all.push_back(node);
  for (const auto& child : node->getChildren()) collect(child, all);
}
}  // namespace

TEST(Window, LeavesNothingBehind) {
  World world;
  std::vector<std::weak_ptr<Node>> all;
  const std::size_t texturesBefore = textures->count(), timersBefore = timers->count();
  for (int i = 0; i < 1000; ++i) {
    const auto window = Layer::create({800, 480});
    world.scene->addChild(window, 10001);
    window->addChild(PriorityLayer::create(), -1);
    int created = 0;
    const auto table = addTable(*window, created);
    const auto box = EditBox::create({100, 30}, Sprite::fromFile("frame.png"));
    box->setPosition(700, 400);
    window->addChild(box);
    const auto menu = Menu::create();
    menu->setPosition(500, 100);
    menu->addChild(
        MenuItem::create(Layer::create({50, 50}), nullptr, nullptr, [window = Weak<Node>(window)](int) {
          window->removeFromParent();
          window->removeFromParent();
        }));
    window->addChild(menu);
    drag({50, 50}, {0, 100}, 3);  // still flies when the window closes
    input->tap({700, 400});
    collect(window, all);
    // A second finger rests on the table while the first closes the window, and is lifted when the
    // table no longer exists. The edit box still has the keyboard at that moment too.
    input->begin(1, {50, 50});
    input->tap({500, 100});
    input->end(1, {50, 50});
  }
  // Textures that nobody uses may still be kept for later, so they are dropped before they are
  // counted.
  textures->dropUnused();
  EXPECT_TRUE(std::all_of(all.begin(), all.end(), [](const auto& node) { return node.expired(); }));
  EXPECT_GT(all.size(), 30'000U);
  EXPECT_EQ(textures->count(), texturesBefore);
  EXPECT_EQ(timers->count(), timersBefore);
}
