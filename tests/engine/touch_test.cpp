/*
 * Plays touches into a scene and compares who hears them. A Stage reads a tree from its text,
 * builds the nodes and gives them handlers that append to one string; play() carries out a gesture
 * and returns that string, in the order of hearing. The table of cases holds the trees, and a
 * Stage lives for a whole case, so a gesture meets what earlier ones have removed or opened. The
 * other tests build their nodes themselves, to reach held buttons, timing and scene changes.
 */
#include <gtest/gtest.h>

#include <regex>
#include <sstream>

#include "engine/tableview.h"
#include "world.h"

// Who hears of a touch, told in trees of a few words. Nodes stand in the order of adding, children in braces:
//
//   10001 window { -1 wall=blocker-127 ok=button@12 }
//
// A number is the z of the node that follows, a name before "=" tells equal kinds apart, a number behind the
// kind is the touch number. The screen has nine places from left to right; a node covers those behind "@", or
// everything. "/hides:name", "/shows:name" and "/closes:name" are what its handler does at the end of
// a touch; "/closes:tap" is Input::closeTap().

namespace {

class Stage {
 public:
  explicit Stage(const char* tree) : words_(tree) { build(*world_.scene); }

  // What a gesture sets off: "1" is a tap on place 1, "1^" a drag from there upwards, "1+2" taps with two
  // fingers at once, "1 1" a double tap, "-name" removes a node.
  std::string play(std::string gesture) {
    heard_.clear();
    if (gesture[0] == '-') {
      node(gesture.substr(1))->removeFromParent();
      return {};
    }
    // Separates this gesture from the last one; after a shorter pause its first tap could pass for
    // part of a double tap.
    World::pass(0.3);
    // Plays the taps before the last and strips them: "1 1^" taps place 1, waits a tenth of a
    // second and leaves "1^" for the code below.
    for (; gesture.size() > 2 && gesture[1] == ' '; gesture.erase(0, 2)) {
      input->tap(at(gesture[0]));
      World::pass(0.1);
    }
    const Point place = at(gesture[0]);
    input->begin(0, place);
    if (gesture.ends_with('^')) {
      for (const float up : {5, 15, 40}) input->move(0, place + Point{0, up});
    }
    if (gesture.size() == 3) {
      // The second finger comes and goes while the first rests, so its end is heard first: in the
      // battle, "1+2" gives the layers for place 2, then the button on 1.
      input->begin(1, at(gesture[2]));
      input->end(1, at(gesture[2]));
    }
    input->end(0, place);
    director->step();
    return heard_;
  }

 private:
  // One digit only: place 1 is at 80, place 9 at 720, halfway up the 480 points of the screen.
  static Point at(char place) { return {80.0F * static_cast<float>(place - '0'), 240}; }

  // Callers use the result unchecked, so a name in a gesture or handler must belong to a node that
  // is still in the scene.
  std::shared_ptr<Node> node(const std::string& name) { return world_.scene->get<Node>(name); }

  void hear(const std::string& what) { heard_ += heard_.empty() ? what : " " + what; }

  // Reads words up to the closing brace or the end of the text. Nested calls go on in the same
  // stream, so the caller continues behind the brace that ended the inner one. A number waits in z
  // for the next node, which takes it and sets z back to 0.
  void build(Node& parent) {
    int z = 0;
    for (std::string word; words_ >> word && word != "}";) {
      if (word == "{") {
        // The brace belongs to the node with the highest order, the one added last, which need not
        // be the last child once z has its say. There must be a node before the brace. A table
        // passes its content on to its first cell.
        const auto& last = *std::max_element(parent.getChildren().begin(), parent.getChildren().end(),
                                             [](auto& a, auto& b) { return a->getOrder() < b->getOrder(); });
        const auto table = std::dynamic_pointer_cast<TableView>(last);
        build(table ? *table->cellAt(0) : *last);
      } else if (std::isalpha(word[0])) {
        add(parent, word, std::exchange(z, 0));
      } else {
        z = std::stoi(word);
      }
    }
  }

  void add(Node& parent, const std::string& word, int z) {
    // The groups are name, kind, number with its minus, places, deed and whom:
    // wall=blocker-127@12/closes:popup gives wall, blocker, -127, 12, closes and popup. Without a
    // name the kind serves as one, so a window can be called window.
    static const std::regex form(R"((?:(\w+)=)?(\w+?)(-\d+)?(?:@(\d+))?(?:/(\w+):(\w+))?)");
    std::smatch part;
    ASSERT_TRUE(std::regex_match(word, part, form)) << word;
    const std::string kind = part[2], name = part[1].matched ? part[1].str() : kind, places = part[4];
    const int number = part[3].matched                                      ? std::stoi(part[3])
                       : kind == "layer" || kind == "many" || kind == "pad" ? 0
                                                                            : -128;
    // The node called whom is looked up at the touch, not now, because it may be built later, as
    // in map=layer/hides:popup popup. The strings are copied, since the handler outlives this
    // call. The name is noted before the deed, which may remove the handler's own node.
    const auto done = [this, name, deed = part[5].str(), whom = part[6].str()] {
      hear(name);
      if (deed == "hides" || deed == "shows") node(whom)->setVisible(deed == "shows");
      if (deed != "closes") return;
      if (whom == "tap") return input->closeTap();
      node(whom)->removeFromParent();
    };
    // A place is 80 wide, with its point in the middle: @12 reaches from 40 to 200 across, and
    // from 200 to 280 in height.
    const Rect box = places.empty() ? Rect{0, 0, 800, 480}
                                    : Rect{at(places.front()).x - 40, 200,
                                           at(places.back()).x - at(places.front()).x + 80, 80};
    const auto made = make(kind, number, box, done);
    made->setName(name);
    parent.addChild(made, z);
    // Needs the parent in place first: fromScreen() turns the corner of the box into the parent's
    // own coordinates, so a node lies at its places however deep it is nested.
    made->setPosition(made->getPosition() + parent.fromScreen({box.x, box.y}));
  }

  std::shared_ptr<Node> make(const std::string& kind, int number, const Rect& box,
                             const std::function<void()>& done) {
    const auto heard = [done](const auto&...) { done(); };
    if (kind == "blocker" || kind == "outside") {
      const auto blocker = PriorityLayer::create(number);
      blocker->setTouchRect(box);
      // Turned round, the blocker hears what is beside its rectangle: wall=outside@9 hears place
      // 2.
      blocker->setRectType(kind == "outside");
      blocker->onEnded = heard;
      return blocker;
    }
    if (kind == "layer" || kind == "many" || kind == "pad" || kind == "taker" || kind == "decliner") {
      // A decliner is made like a taker, but its onBegan refuses the touch, which then goes on to
      // the button below.
      const auto layer = TouchLayer::create(number, kind == "taker" || kind == "decliner", kind == "many");
      if (kind == "pad") layer->takeEveryTouch();
      layer->onBegan = [kind](const Touch&) { return kind != "decliner"; };
      layer->onEnded = heard;
      return layer;
    }
    if (kind == "drag") {  // moves something, unless a control has the finger
      const auto layer = TouchLayer::create(number);
      layer->onBegan = [](const Touch& touch) { return !touch.taken; };
      layer->onEnded = [done](const Touch& touch) {
        if (!touch.taken) done();
      };
      return layer;
    }
    if (kind == "menu") return Menu::create();
    if (kind == "button" || kind == "clear" || kind == "item" || kind == "off") {
      const auto item = MenuItem::create(Layer::create(box.size()), nullptr, nullptr, heard);
      item->setAnchor({0, 0});
      item->setOpacity(kind == "clear" ? 0 : 255);
      // A bare item is meant for a menu or a cell in the tree; the others bring a menu of their
      // own, which gets the touch number.
      if (kind == "item") return item;
      const auto menu = Menu::create();
      menu->setTouchNumber(number);
      menu->setTouchEnabled(kind != "off");
      menu->addChild(item);
      return menu;
    }
    if (kind == "table" || kind == "still") {
      const auto table = TableView::create(box.size(), box.size());
      table->setTouchNumber(number);
      table->setTouchEnabled(kind != "still");
      table->onCount = [] { return 5; };
      table->onTouched = [this](const TableView::Cell&) { hear("cell"); };
      // Comes after onCount, which gives the number of cells, and before the tree puts anything
      // into cell 0. onScroll is set later, so any scrolling during the filling isn't heard.
      table->reload();
      table->onScroll = [this] {
        // A drag has three moves and may report several times; one word stands for them.
        if (!heard_.ends_with("scroll")) hear("scroll");
      };
      return table;
    }
    // Every other kind, such as window, hud or picture, is a plain layer without a handler; hidden
    // starts invisible until a handler shows it.
    const auto plain = ColorLayer::create({}, box.size());
    plain->setVisible(kind != "hidden");
    return plain;
  }

  World world_;
  std::istringstream words_;
  std::string heard_;
};

struct Case {
  const char* what;
  const char* tree;
  std::vector<std::pair<const char*, const char*>> play;  // gesture, who heard of it
};

const std::vector<Case> cases{
    {"a window's buttons work, nothing below it does",
     "below=button@12 10001 window { -1 wall=blocker ok=button@1 }",
     {{"1", "ok"}, {"2", "wall"}}},
    {"of two windows at one z the later one reacts",
     "10001 first { -1 wall1=blocker a=button@1 } 10001 second { -1 wall2=blocker b=button@2 }",
     {{"1", "wall2"}, {"2", "b"}}},
    {"a dialog takes all from a map and a scrolling view with lower numbers",
     "map=layer-129 10001 window { table-129@12 } 20002 dialog { -1 wall=blocker ok=button@1 }",
     {{"1", "ok"}, {"2", "wall"}, {"2^", "wall"}}},
    {"a dialog stays in front of a window opened later",
     "20002 dialog { -1 wall=blocker ok=button@1 } 10001 window { -1 wall2=blocker b=button@12 }",
     {{"1", "ok"}, {"2", "wall"}}},
    {"a dialog inside its own window covers the window's list and buttons",
     "10001 window { -1 wall=blocker table@12 b=button@3 dialog { -1 wall2=blocker ok=button@1 } }",
     {{"1", "ok"}, {"2^", "wall2"}, {"3", "wall2"}}},
    {"a swipe layer lies over its frame and under the buttons of the page",
     "10001 window { -1 wall=blocker b=button@1 swipe=blocker-127@12 }",
     {{"1", "b"}, {"2^", "swipe"}, {"3", "wall"}}},
    {"a map hides a pop-up, whose button fires all the same",
     "town { map=layer-129/hides:popup popup { -1 wall=blocker-127 b=button@1 } }",
     {{"1", "map b"}}},
    {"a tap beside the pop-up reaches the map, then closes the pop-up",
     "town { map=layer-129 popup { -1 wall=blocker-127/closes:popup b=button@1 } }",
     {{"2", "map wall"}, {"2", "map"}}},
    {"a hidden pop-up leaves the map alone",
     "town { map=layer-129 hidden { -1 wall=blocker-127 b=button@1 } }",
     {{"1", "map"}, {"2", "map"}}},
    {"buttons over the map have their touch alone",
     "town { map=layer-129 } 11 hud { b=button@1 }",
     {{"1", "b"}, {"2", "map"}}},
    {"an enlarged area comes before its button, unless it declines",
     "bar { plus=button@1 shy=decliner area=taker }",
     {{"1", "area"}, {"-area", ""}, {"1", "plus"}}},
    {"a table scrolls in its frame",
     "10001 frame { -1 wall=blocker table-129@12 }",
     {{"1^", "scroll"}, {"1", "cell"}, {"3", "wall"}}},
    {"a later pop-up covers the table at the same z",
     "10001 frame { -1 wall=blocker table-129@12 } 10001 popup { wall2=blocker }",
     {{"1^", "wall2"}}},
    {"a mask put up later takes all, although it is drawn below the window",
     "10001 window { -1 wall=blocker b=button@1 } 10000 mask=blocker",
     {{"1", "mask"}, {"2", "mask"}}},
    {"a tutorial's catcher covers windows and catalogues, not dialogs",
     "10001 window { b=button@1 } 20000 catalogue { c=button@2 } 10000 catcher=blocker 20002 dialog { "
     "ok=button@3 }",
     {{"1", "catcher"}, {"2", "catcher"}, {"3", "ok"}}},
    {"the catcher of a result comes before the window that opened it",
     "10001 opener { -1 wall=blocker b=button@1 } 10000 result { catcher=taker }",
     {{"1", "catcher"}, {"-result", ""}, {"1", "b"}}},
    {"a burst of light comes before the result shown after it, until it ends",
     "10001 opener { b=button@1 } 20002 burst=blocker 10000 catcher=blocker",
     {{"1", "burst"}, {"-burst", ""}, {"1", "catcher"}}},
    {"the close button of a later window wins against one drawn over it",
     "10002 back=button@1 10001 window { -1 wall=blocker close=button@1 }",
     {{"1", "close"}}},
    {"buttons on a layer that swallows nothing have their touch alone",
     "hud { layer-127 b=button@1 }",
     {{"1", "b"}, {"2", "layer"}}},
    {"an exit works on a layer that swallows everything",
     "view { taker exit=button@1 }",
     {{"1", "exit"}, {"2", "taker"}}},
    {"a map is dragged only when no control took the touch",
     "view { drag-127 b=button-126@1 } 11 hud { c=button@2 }",
     {{"1", "b"}, {"2", "c"}, {"3", "drag"}}},
    {"an action menu has its touch alone, the strip below it the rest",
     "view { strip=layer-128 menu=button@1 }",
     {{"1", "menu"}, {"2", "strip"}, {"2+3", "strip"}}},
    {"a world map lies under its menus, arrows and exit area",
     "map { world=taker menu=button@1 arrow=button@2 area=blocker@3 }",
     {{"1", "menu"}, {"2", "arrow"}, {"3", "area"}, {"4", "world"}}},
    {"in a battle every layer gets every finger, except on a button",
     "fight { buttons=many pad=many gesture=many } hud { giant=button@1 }",
     {{"1", "giant"},
      {"2", "gesture pad buttons"},
      {"2+3", "gesture pad buttons gesture pad buttons"},
      {"1+2", "gesture pad buttons giant"}}},
    {"a catcher over a figure comes before the frame's",
     "102 window { -1 wall=blocker figure=blocker@1 }",
     {{"1", "figure"}, {"2", "wall"}}},
    {"the waiting veil takes all, over any screen",
     "20001 vip { -1 wall=blocker b=button@1 } 30002 veil { -1 wait=blocker-1200 }",
     {{"1", "wait"}, {"2", "wait"}}},
    {"a player who waits can still leave the game",
     "30002 veil { -1 wait=blocker-1200 } 40000 exit { -1 wall=blocker yes=button@1 }",
     {{"1", "yes"}, {"2", "wall"}}},
    {"a guard takes all from wherever it lies, even from its own content",
     "guard=blocker-1024 10001 window { -1 stop=blocker-1200 b=button@1 }",
     {{"1", "stop"}, {"-window", ""}, {"1", "guard"}}},
    {"any tap closes a tip whose catcher lies behind the content",
     "20002 tip { -1 wall=blocker -1 catcher=blocker-130/closes:tip text=picture@1 }",
     {{"1", "catcher"}, {"1", ""}}},
    {"a question box leaves only itself to touch",
     "below=button@2 10001 box { wall=outside@9 yes=button@1 }",
     {{"1", "yes"}, {"2", "wall"}}},
    {"an item that lies directly in a cell is tapped, and scrolls when dragged",
     "10001 window { table@12 { item@1 } }",
     {{"1", "item"}, {"1^", "scroll"}, {"2", "cell"}}},
    {"a button in a cell keeps its tap from the cell",
     "10001 window { table@12 { pane { b=button@1 } } }",
     {{"1", "b"}, {"2", "cell"}}},
    {"an item deeper in a cell is a picture",
     "10001 window { table@12 { pane { item@1 } } }",
     {{"1", "cell"}}},
    {"a button outside its view is out of reach",
     "10001 window { -1 wall=blocker table@12 { b=button@3 } }",
     {{"3", "wall"}}},
    {"taps go through a window without a blocker", "below=button@1 10001 window", {{"1", "below"}}},
    {"a clear button can be tapped, and pictures lie in nobody's way", "clear@1 picture", {{"1", "clear"}}},
    {"what has its touches off is passed over",
     "below=button@12 10001 window { off@1 still@2 { picture } }",
     {{"1", "below"}, {"2", "below"}}},
    {"a handler may remove its own window",
     "below=layer 10001 window { wall=layer ok=button@1/closes:window }",
     {{"1", "ok"}, {"1", "below"}}},
    {"an alert stays in front of a dialog opened later",
     "30003 alert { wall=blocker } 20002 dialog { ok=button@1 }",
     {{"1", "wall"}}},
    {"the second tap of a double tap doesn't reach what the first has uncovered",
     "below=button@12 10001 window { -1 wall=blocker ok=button@1/closes:window }",
     {{"1 1", "ok"}, {"1", "below"}}},
    {"nor what the first has opened",
     "buy=button@1/shows:question 10001 question=hidden { -1 wall=blocker yes=button@1 }",
     {{"1 1 1", "buy"}, {"1", "yes"}}},
    {"a button that stays gets every tap, and so does another one beside it",
     "plus=button@1 minus=button@2",
     {{"1 1 1", "plus plus plus"}, {"1 2 2", "plus minus minus"}}},
    {"unless the first tap was all that it was for; who goes on tapping is heard again soon",
     "buy=button@1/closes:tap other=button@2",
     {{"1 1 1", "buy"}, {"1 1 1 1", "buy buy"}, {"1 2", "buy other"}}},
    {"in a battle each tap counts", "fight { buttons=many pad=many }", {{"2 2", "pad buttons pad buttons"}}},
    {"also the one after the tap that led back to it",
     "pad 10001 question { -1 wall=blocker no=button@1/closes:question }",
     {{"1 1", "no pad"}}},
    {"a list is dragged from where the tapped item has left it",
     "10001 window { table@12 { next=item@1 first=item@1/closes:first } }",
     {{"1 1", "first"}, {"1 1^", "next scroll"}}},
    {"a finger that rests on a map does nothing there once another has opened a window",
     "map=layer 11 hud { open=button@2/shows:arena } 10001 arena=hidden { -1 wall=blocker }",
     {{"1+2", "open"}, {"-arena", ""}, {"1", "map"}}},
    {"nor does one on a list",
     "table@1 open=button@2/shows:arena 10001 arena=hidden { -1 wall=blocker }",
     {{"1+2", "open"}, {"-arena", ""}, {"1", "cell"}}},
    {"a menu serves one finger at a time",
     "-1 wall=blocker menu { a=item@1 b=item@2 }",
     {{"1+2", "wall a"}, {"2", "b"}}},
};

}  // namespace

TEST(Touch, GoesWhereThePlayerMeantIt) {
  for (const auto& [what, tree, play] : cases) {
    // A case gets its own Stage and World, which its gestures share.
    Stage stage(tree);
    for (const auto& [gesture, heard] : play) {
      EXPECT_EQ(stage.play(gesture), heard) << what << ", gesture " << gesture;
    }
  }
}

// He is heard about once a second, and nothing that he has not seen takes a tap that was meant for the one
// before.
TEST(Touch, WhoTapsOnWithoutReadingGetsThroughAllTheSame) {
  World world;
  int read = 0;
  for (int i = 0; i < 3; ++i) {
    const auto page = PriorityLayer::create();
    // The page owns this handler, so it holds the page weakly; a shared pointer would keep both
    // alive for good.
    page->onEnded = [&read, page = Weak<Node>(page)](const Touch&) {
      ++read;
      page->removeFromParent();
    };
    world.scene->addChild(page, i);
  }
  std::string story;
  for (double time = 0; time < 2.5; time += 0.2) {
    input->tap({400, 240});
    World::pass(0.2);
    story += std::to_string(read);
  }
  // Taps come every 0.2 seconds, 13 of them. The first closes a page at once; the next four fall
  // on a page just uncovered and are dropped, until one second has passed and the sixth is heard.
  // The eleventh closes the third page.
  EXPECT_EQ(story, "1111122222333");
}

TEST(Touch, AButtonIsPressedWhileTheFingerIsOnIt) {
  World world;
  int taps = 0;
  const auto up = Layer::create({100, 40}), down = Layer::create({100, 40});
  const auto item = MenuItem::create(up, down, nullptr, [&](int) { ++taps; });
  const auto menu = Menu::create();
  menu->addChild(item);
  menu->setPosition(400, 240);
  world.scene->addChild(menu);
  const Point on{400, 240}, off{400, 300};
  input->begin(0, on);
  EXPECT_TRUE(down->isVisible() && !up->isVisible());
  input->move(0, off);
  EXPECT_TRUE(up->isVisible() && !down->isVisible());
  input->end(0, off);
  EXPECT_EQ(taps, 0);
  input->begin(0, on);
  item->setEnabled(false);
  // The button was disabled while held, so lifting the finger on it counts for nothing.
  input->end(0, on);
  EXPECT_EQ(taps, 0);
  item->setEnabled(true);
  input->tap(on);
  EXPECT_EQ(taps, 1);

  // A window that opens over a held button takes the tap away.
  input->begin(0, on);
  world.scene->addChild(PriorityLayer::create(), 1);
  input->end(0, on);
  // The finger ends where it began, yet the layer in between has cancelled the press, and the
  // button looks released again.
  EXPECT_EQ(taps, 1);
  EXPECT_TRUE(up->isVisible());
}

TEST(Touch, WaitsWhileTheSceneChanges) {
  World world;
  int taps = 0;
  const auto addButton = [&](Scene& scene) {
    const auto menu = Menu::create();
    menu->addChild(
        MenuItem::create(Layer::create({800, 480}), nullptr, nullptr, [&, menu = Weak<Menu>(menu)](int) {
          ++taps;
          menu->removeFromParent();
          // Set before the change, because the steps below reach the incoming scene through
          // world.scene. The second change takes one second, during which taps are not heard.
          world.scene = Scene::create();
          director->replaceScene(Scene::create());  // replaced again at once
          director->replaceScene(world.scene, 1);
        }));
    scene.addChild(menu);
  };
  addButton(*world.scene);
  addButton(*world.scene);
  const Point on{10, 10};
  // Finger 1 stays down on one button across the scene change, so the tap goes to the other
  // button, and lifting this finger later must not count.
  input->begin(1, on);
  World::pass(0.3);
  input->tap(on);  // the other button
  EXPECT_EQ(taps, 1);
  // This button is in the incoming scene. Half a second into the change a tap on it is lost; after
  // another second it is heard.
  addButton(*world.scene);
  World::pass(0.5);
  input->end(1, on);
  input->tap(on);
  EXPECT_EQ(taps, 1);
  World::pass(1);
  input->tap(on);
  EXPECT_EQ(taps, 2);
}
