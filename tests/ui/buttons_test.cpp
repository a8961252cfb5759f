/*
 * Taps buttons, tabs and lists and reads back their tags, looks, texts and callbacks. A test
 * builds a UiWorld before its first widget, because the widgets work with the globals used beside
 * it: input, audio, spriteFrames. Taps go either through input, which needs the widget on the
 * scene and the right point on the screen, or straight to activate(), which needs neither. The
 * clock moves through World::pass, so the tests about resting buttons and double taps can choose
 * their pauses exactly.
 */
#include <gmock/gmock.h>

#include "config/sounds.h"
#include "data/sound.h"
#include "ui/spare/doublebutton.h"
#include "ui/spare/dropdownlist.h"
#include "ui/tabgroup.h"
#include "ui/textbutton.h"
#include "ui/windowparts.h"
#include "world.h"

using testing::ElementsAre;

TEST(ButtonRow, HoldsButtonsThatTellTheirTags) {
  const UiWorld world;
  std::vector<int> taps;
  // The last entry of sizes also serves the buttons after it, and an empty entry falls back to the
  // row's own width. The row is 58 + 29 + 40 + 29 + 40 = 196 wide and centred on its position, so
  // the boxes begin at -98, at -98 + 58 + 29 = -11 and at -11 + 40 + 29 = 58.
  const auto row = buttonRow({.width = 58,
                              .height = 58,
                              .tap = [&](int tag) { taps.push_back(tag); },
                              .count = 3,
                              .gap = 29,
                              .sizes = {{}, {40, 0}}});
  row->setPosition(400, 240);
  world.scene->addChild(row);
  std::vector<float> places;
  for (const int tag : {1, 2, 3}) places.push_back(row->GetChildByTag(tag)->getBoundingBox().x);
  EXPECT_THAT(places, ElementsAre(-98, -11, 58));  // 58, 40 and 40 wide

  const auto tap = [&](int tag) { input->tap(row->GetChildByTag(tag)->getScreenBox().center()); };
  tap(3);
  EXPECT_TRUE(audio->played().empty());
  // A listener takes the place of the row's own tap for this button: the tap yields 70 and not 7
  // as well. It gets the tag the button has when tapped, not the 3 it had here. It also brings the
  // click sound, which the row's taps lack, so one sound is played in all.
  row->GetChildByTag(3)->AddListener([&](int tag) { taps.push_back(tag * 10); });
  row->ChangeButtonTag(3, 7);
  tap(7);
  tap(1);
  EXPECT_THAT(taps, ElementsAre(3, 70, 1));
  EXPECT_THAT(audio->played(),
              ElementsAre("resource/music/" + data::sound().find(SOUND_FUNCTION_CLICK)->name));
  const auto fourth = Button::create();
  // The row hands out the tag itself. 3 is free again since the third button became 7.
  row->AddChild(fourth);
  EXPECT_EQ(fourth->getTag(), 3);
}

TEST(Button, KeepsItsUsualLookWhereItsSkinSaysNothing) {
  const UiWorld world;
  const auto frame = [](const WidgetSkin& skin, MenuItem::Look look) {
    // The static cast checks nothing, so this holds only for looks that are sprites.
    return std::static_pointer_cast<Sprite>(Button::create({.skin = skin})->getLook(look))->getFrame();
  };
  const data::Skin half{.button_normal_bg = "ui_coins.png"};
  EXPECT_EQ(frame(half, MenuItem::normal), spriteFrames->get("ui_coins.png"));
  // The skin names a normal picture only, so the selected look comes from the default skin. Looks
  // fall back one by one, not the skin as a whole.
  EXPECT_EQ(frame(half, MenuItem::selected), frame({}, MenuItem::selected));
  EXPECT_EQ(frame("nobody", MenuItem::normal), frame({}, MenuItem::normal));
}

TEST(ToggleButton, ChangesItsLookWithEveryTap) {
  const UiWorld world;
  const auto button = ToggleButton::create();
  std::vector<bool> looks;
  for (int i = 0; i < 3; ++i) {
    // The button starts out selected, so the first tap switches it off.
    button->activate();
    looks.push_back(button->isSelected());
  }
  EXPECT_THAT(looks, ElementsAre(false, true, false));
}

TEST(TextButton, ShowsAPriceInRedWhenItIsTooHigh) {
  UiWorld world;
  // A price equal to the stock can still be paid: 100 silver is plain, 101 is red. The tokens have
  // no entry here, and yet a price of 9000 stays plain.
  world.stock = {{DLL_SILVER, 100}, {DLL_GOLD, 5}};
  const struct {
    int cost;
    Spend kind;
    bool red;
  } cases[] = {{100, SPEND_SILVER, false},
               {101, SPEND_SILVER, true},
               {6, SPEND_GOLD, true},
               {9000, SPEND_PLUNDER_TOKEN, false}};
  const auto button = TextButton::create({.text = "购买"});
  for (const auto& c : cases) {
    button->AddRes(c.cost, c.kind);
    // The counter is fetched again after AddRes. Only SetRes is held to keep the same object, as
    // checked below.
    const auto number = std::dynamic_pointer_cast<Label>(button->GetResCount()->getChildren()[0]);
    EXPECT_EQ(number->getString(), std::to_string(c.cost));
    EXPECT_EQ(number->getStyle().font.find("resources2") != std::string::npos, c.red) << c.cost;
  }
  button->SetRes(4, SPEND_GOLD);
  const auto counter = button->GetResCount();
  // Without a kind the price stays in gold. There are 5, so 6 turns red.
  button->SetRes(6);
  EXPECT_EQ(button->GetResCount(), counter);  // which a screen may have changed
  EXPECT_THAT(std::dynamic_pointer_cast<Label>(counter->getChildren()[0])->getStyle().font,
              testing::HasSubstr("resources2"));
  // The colour follows the stock as time passes, without another SetRes, and for that the button
  // is put on the scene.
  world.scene->addChild(button);
  world.stock[DLL_GOLD] = 6;  // he has bought what he lacked
  World::pass(0.5);
  EXPECT_THAT(std::dynamic_pointer_cast<Label>(counter->getChildren()[0])->getStyle().font,
              testing::Not(testing::HasSubstr("resources2")));
  button->AddRes(5, SPEND_ENERGY);  // has no counter
  EXPECT_FALSE(button->GetResCount());
}

TEST(TextButton, ItsTextCanMoveInOneDirection) {
  const UiWorld world;
  const auto button = TextButton::create({.text = "购买", .width = 120, .height = 50});
  // An empty x leaves the text in the middle of the width, 120 / 2 = 60, and only the height
  // changes.
  button->SetTextPosition({}, 44);
  const auto text = button->getChildren().back()->getChildren().front();
  EXPECT_EQ(text->getPosition(), (Point{60, 44}));
}

// Counts the taps that a standalone button at (200, 240) lets through. world_ is declared before
// button_, so it exists when the button is made and outlives it.
class RestingButton : public testing::Test {
 protected:
  RestingButton() {
    button_->setStandalone();
    button_->setPosition(200, 240);
    button_->AddListener([this] { ++taps_; });
    world_.scene->addChild(button_);
  }

  // Taps it after a pause; returns how many taps it has heard so far.
  int tapsAfter(double seconds) {
    // The pause comes before the tap, so 0 means a tap right after the test's last step. The count
    // is not set back between calls: an ignored tap shows as an unchanged number.
    World::pass(seconds);
    input->tap({200, 240});
    return taps_;
  }

  const UiWorld world_;
  const std::shared_ptr<TextButton> button_ = TextButton::create();
  int taps_ = 0;
};

TEST_F(RestingButton, WakesWhenTheTapsAmongWhichItAppearsStop) {
  // The button at x = 200 lies in this half, the tap at x = 600 does not. Only a last tap inside
  // the area sends the button to rest.
  const Rect left{0, 0, 400, 480};
  input->tap({600, 50});
  restUnderTaps(*button_, left);
  EXPECT_EQ(tapsAfter(0), 1) << "the last tap was elsewhere";
  restUnderTaps(*button_, left);
  // The pauses add up to 1.7 seconds, more than the 0.7 that is enough below. The button still
  // rests because an ignored tap starts the wait anew.
  for (const double pause : {0.2, 0.4, 0.3, 0.4, 0.4}) EXPECT_EQ(tapsAfter(pause), 1) << pause;
  EXPECT_EQ(tapsAfter(0.7), 2) << "nobody hammers that slowly";
}

TEST_F(RestingButton, WakesWhenThePlayerCouldSeeWhatATapHasChanged) {
  // No tap came before this change, so the button stays awake.
  button_->SetAction("领取");
  EXPECT_EQ(tapsAfter(0), 1);
  button_->SetAction("前往");
  // Here the wait runs from the change, not from the last tap. The tap after 0.8 seconds is
  // ignored and does not prolong it, so the next one, 1.2 seconds after the change, is heard.
  EXPECT_EQ(tapsAfter(0.8), 1);
  EXPECT_EQ(tapsAfter(0.4), 2);
  // The same action again is no change, so the button does not rest although a tap has just come.
  button_->SetAction("前往");
  EXPECT_EQ(tapsAfter(0), 3);
  button_->SetAction("前往");  // the tap has changed nothing, and what the player chooses then is no surprise
  button_->SetAction("领取");
  EXPECT_EQ(tapsAfter(0), 4);
}

TEST(TabGroup, KeepsTheChosenOnePressed) {
  const UiWorld world;
  std::vector<std::shared_ptr<Button>> tabs;
  std::string heard;
  {
    TabGroup group;  // which the buttons outlive
    for (const char* name : {"a", "b"}) {
      tabs.push_back(TextButton::create({.text = name}));
      tabs.back()->setStandalone();
      tabs.back()->setPosition(200.0F * static_cast<float>(tabs.size()), 240);
      world.scene->addChild(tabs.back());
      group.AddBtn(tabs.back(), [&heard, name] { heard += name; });
    }
  }
  EXPECT_FALSE(tabs[0]->isSelected());
  // The tabs stand at 200 and 400. A second tap on the chosen tab calls nothing, so four taps give
  // "ba". The group is gone by now, so the listeners must not depend on its lifetime.
  for (const float x : {400, 400, 200, 200}) input->tap({x, 240});
  EXPECT_EQ(heard, "ba");
  EXPECT_TRUE(tabs[0]->isSelected());
  EXPECT_FALSE(tabs[1]->isSelected());
}

TEST(DoubleButton, TellsOneTapFromTwo) {
  const UiWorld world;
  std::string heard;
  const auto button = DoubleButton::create();
  button->onSingle = [&] { heard += '1'; };
  button->onDouble = [&] { heard += '2'; };
  world.scene->addChild(button);
  // Each number is the wait after a tap. A single tap is told only once no second one has followed
  // in time: the first tap gives 1, the next two, 0.1 apart, give 2 without a 1, and the last
  // gives 1.
  for (const double later : {0.5, 0.1, 0.5, 0.5}) {
    button->activate();
    World::pass(later);
  }
  EXPECT_EQ(heard, "121");
}

TEST(DropdownList, ShowsWhatWasChosen) {
  const UiWorld world;
  const auto list = DropdownList::create({"a", "b", "c"}, {.width = 100, .height = 40});
  int chosen = 0;
  list->onChoice = [&](int place) { chosen = place; };
  list->setPosition(400, 240);
  world.scene->addChild(list);
  // While the list is closed, nothing below its head takes a tap.
  input->tap({400, 160});
  EXPECT_EQ(chosen, 0);
  input->tap({400, 240});
  // This point is 80 below the middle of the head, two heights of 40, and reports place 2. After
  // the choice a tap further down is no longer heard.
  input->tap({400, 160});
  EXPECT_EQ(chosen, 2);
  input->tap({400, 120});
  EXPECT_EQ(chosen, 2);
}
